import { expect, it } from 'vitest';
import { myCommonAction, myCommonReducer } from '#/data/common';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import { createScreenStore } from '#/data/core';
import { syncStore } from '#/platform/syncStore';
import { systemConst } from '../systemConst';
import {
  hasUnreadFeedback,
  expectFeedbackReply,
  unreadFeedbackEpic,
  markFeedbackRead,
  updateUnreadFeedback,
} from './unreadFeedback';

it('marks the newest ticket if its reply was never opened', () => {
  const answered = { TopicId: 2, Status: 'ANS', BeginTime: '2026-02-01' };
  const older = { TopicId: 1, Status: 'ANS', BeginTime: '2026-01-01' };
  syncStore.clear();
  updateUnreadFeedback([older, { ...answered, Status: 'PUB' }]);
  expect(syncStore.getBoolean('unreadFeedbackList')).toBeUndefined();
  updateUnreadFeedback([older, answered]);
  expect([syncStore.getBoolean('unreadFeedbackList'), syncStore.getString('feedbacklist')]).toEqual([true, '[2]']);
  syncStore.set('unreadFeedbackList', false);
  syncStore.set('feedbacklist_read', '[2]');
  updateUnreadFeedback([older, answered]);
  expect(syncStore.getBoolean('unreadFeedbackList')).toBe(false);
});

it('marks the next reply, but not one that has been read', () => {
  const answered = [{ TopicId: 2, Status: 'ANS', BeginTime: '2026-02-01' }];
  syncStore.clear();
  updateUnreadFeedback(answered);
  markFeedbackRead('2');
  updateUnreadFeedback(answered);
  expect(hasUnreadFeedback()).toBe(false);
  expectFeedbackReply(2);
  updateUnreadFeedback(answered);
  expect(hasUnreadFeedback()).toBe(true);
  expect(syncStore.getString('feedbacklist')).toBe('[2]');
});

it("keeps the user's mark during an impersonation", () => {
  syncStore.clear();
  updateUnreadFeedback([{ TopicId: 2, Status: 'ANS', BeginTime: '2026-02-01' }]);
  systemConst.acrValues = 'is_imp_sub:1 imp_sub:u2';
  expect(hasUnreadFeedback()).toBe(false);
  markFeedbackRead(7);
  systemConst.acrValues = null;
  expect(hasUnreadFeedback()).toBe(true);
});

it.each([
  ['marks an answered ticket once the user is known', false],
  ['marks no ticket during an impersonation', true],
])('%s', (_title, IsImpersonating) => {
  const slices = { authInfo: myCommonReducer.userInfo, feedbacks: myCommunicationReducer.allTopics };
  const store = createScreenStore({ currentInfo: slices }, [unreadFeedbackEpic]);
  const Data = [{ TopicId: 2, Status: 'ANS', BeginTime: '2026-02-01' }];
  const page = { Data, PageNumber: 1, PageSize: 25, HasNext: false, TotalPageCount: 1 };
  syncStore.clear();
  store.dispatch(myCommunicationAction.loadTopics.successWithName('currentInfo', page));
  expect(hasUnreadFeedback()).toBe(false);
  const User = { PartyUId: 'u1', IsImpersonating };
  store.dispatch(myCommonAction.loadAuthInfo.successWithName('currentInfo', { User }));
  expect(hasUnreadFeedback()).toBe(!IsImpersonating);
});
