import { expect, it } from 'vitest';
import { myCommunicationAction } from '#/data/communication';
import { createScreenStore } from '#/data/core';
import { forgetNewAnnouncements, newAnnouncements } from './newAnnouncements';

it('keeps a new announcement when a later response has none', () => {
  const store = createScreenStore({ currentInfo: { newAnnouncements } });
  const stored = () => store.getState().currentInfo.newAnnouncements;
  const arrive = (...ids: number[]) =>
    store.dispatch(
      myCommunicationAction.loadCurrentUserNewAnnouncements.successWithName(
        'currentInfo',
        ids.map((CommessageId) => ({ CommessageId })),
      ),
    );
  arrive(5);
  arrive();
  expect(stored()).toEqual([{ CommessageId: 5 }]);
  store.set(forgetNewAnnouncements, null);
  expect(stored()).toBeNull();
});
