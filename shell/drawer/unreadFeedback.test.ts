import { expect, it } from 'vitest';
import { syncStore } from '#/platform/syncStore';
import { hasUnreadFeedback, noteAwaitedFeedback, noteReadFeedback, noteUnreadFeedback } from './unreadFeedback';

it('marks a ticket whose newest answer was never opened, and no other', () => {
  const answered = { TopicId: 2, Status: 'ANS', BeginTime: '2026-02-01' };
  const older = { TopicId: 1, Status: 'ANS', BeginTime: '2026-01-01' };
  syncStore.clear();
  noteUnreadFeedback([older, { ...answered, Status: 'PUB' }]);
  expect(syncStore.getBoolean('unreadFeedbackList')).toBeUndefined();
  noteUnreadFeedback([older, answered]);
  expect([syncStore.getBoolean('unreadFeedbackList'), syncStore.getString('feedbacklist')]).toEqual([true, '[2]']);
  syncStore.set('unreadFeedbackList', false);
  syncStore.set('feedbacklist_read', '[2]');
  noteUnreadFeedback([older, answered]);
  expect(syncStore.getBoolean('unreadFeedbackList')).toBe(false);
});

it('an answer that has been read is not marked again, but the next one is', () => {
  const answered = [{ TopicId: 2, Status: 'ANS', BeginTime: '2026-02-01' }];
  syncStore.clear();
  noteUnreadFeedback(answered);
  noteReadFeedback('2');
  noteUnreadFeedback(answered);
  expect(hasUnreadFeedback()).toBe(false);
  noteAwaitedFeedback(2);
  noteUnreadFeedback(answered);
  expect(hasUnreadFeedback()).toBe(true);
  expect(syncStore.getString('feedbacklist')).toBe('[2]');
});
