import { expect, it } from 'vitest';
import { keyValueStore } from '#/platform/keyValueStore';
import { syncStore } from '#/platform/syncStore';
import { systemConst } from '#/shell/systemConst';
import { rememberNew, takeNew } from './newNotifications';

it('returns new notifications once', async () => {
  await rememberNew([{ CommessageId: 1 }, { CommessageId: 2 }]);
  await rememberNew([{ CommessageId: 2 }, { CommessageId: 3 }]);
  expect(syncStore.getString(systemConst.hasUnreadNotification)).toBe('true');
  expect(await takeNew()).toEqual([1, 2, 3]);
  expect(syncStore.getString(systemConst.hasUnreadNotification)).toBeUndefined();
  expect(await keyValueStore.get(systemConst.hasUnreadNotification)).toBeNull();
  expect(await takeNew()).toEqual([]);
});

it('treats an unreadable list as empty', async () => {
  await keyValueStore.set(systemConst.notificationList, '[1,');
  expect(await takeNew()).toEqual([]);
});
