import { expect, it } from 'vitest';
import { keyValueStore } from '#/platform/keyValueStore';
import { syncStore } from '#/platform/syncStore';
import { systemConst } from '#/shell/systemConst';
import { storeNewNotifications, takeNewNotifications, unreadChanged } from './newNotifications';

it('returns new notifications once', async () => {
  await storeNewNotifications([{ CommessageId: 1 }, { CommessageId: 2 }]);
  await storeNewNotifications([{ CommessageId: 2 }, { CommessageId: 3 }]);
  expect(syncStore.getString(systemConst.hasUnreadNotification)).toBe('true');
  expect(await takeNewNotifications()).toEqual([1, 2, 3]);
  expect(syncStore.getString(systemConst.hasUnreadNotification)).toBeUndefined();
  expect(await keyValueStore.get(systemConst.hasUnreadNotification)).toBeNull();
  expect(await takeNewNotifications()).toEqual([]);
});

it('treats an unreadable list as empty', async () => {
  await keyValueStore.set(systemConst.notificationList, '[1,');
  expect(await takeNewNotifications()).toEqual([]);
});

it('announces new notifications once their ids are stored', async () => {
  const found = new Promise((resolve) => {
    const stop = unreadChanged.listen(() => {
      stop();
      resolve(takeNewNotifications());
    });
  });
  await storeNewNotifications([{ CommessageId: 4 }]);
  expect(await found).toEqual([4]);
});
