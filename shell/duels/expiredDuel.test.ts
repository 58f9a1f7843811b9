import { expect, it } from 'vitest';
import { isExpiredDuel } from './expiredDuel';

it.each([
  ['DUEL', '2026-03-01T12:00:00', '2026-03-01T12:09:59', false],
  ['DUEL', '2026-03-01T12:00:00', '2026-03-01T12:10:00', true],
  ['QUIZ', '2026-03-01T12:00:00', '2026-03-02T12:00:00', false],
  ['DUEL', undefined, '2026-03-02T12:00:00', false],
  ['DUEL', 'soon', '2026-03-02T12:00:00', false],
])('treats a %s that ended at %s as expired at %s: %s', (FormUType, EndTime, now, isOver) => {
  expect(isExpiredDuel({ FormUType, EndTime }, new Date(now).getTime())).toBe(isOver);
});
