import { expect, it } from 'vitest';
import { timeToEnd, votesMessage } from './votesMessage';
import { isFree, voteSlots } from './voteSlots';

const now = new Date('2026-12-10T12:00:00').valueOf();
const topic = (EndTime: string) => ({ TopicId: 3, EndTime });

it.each([
  [
    'shows the time left while the user has votes',
    '2026-12-12T17:30:00',
    true,
    'Yarışmanın bitimine kalan süre',
    '2 gün 5 saat',
  ],
  ['shows nothing in the last hour', '2026-12-10T12:40:00', true, '', ''],
  ['says that all votes are used', '2026-12-10T15:30:00', false, /^Bu moda haftası için oy haklarını/, '3 saat'],
  ['shows nothing after the contest', '2026-12-09T12:00:00', false, '', ''],
])('%s', (_case, end, hasFreeVotes, message, time) => {
  expect(votesMessage(topic(end), hasFreeVotes, now)).toEqual(
    typeof message === 'string' ? message : expect.stringMatching(message),
  );
  expect(timeToEnd(topic(end), now)).toBe(time);
});

it('fills up the votes to four slots', () => {
  const votes = (count: number) => voteSlots(Array.from({ length: count }, (_, i) => ({ PostUId: `post${i}` })));
  expect([0, 3, 6].map((count) => [votes(count).length, votes(count).filter(isFree).length])).toEqual([
    [4, 4],
    [4, 1],
    [6, 0],
  ]);
});
