import { describe, expect, it } from 'vitest';
import type { Post, Topic } from '#/data/records';
import { canEdit, canVote, pressOnStar, type StarPress, voteLimit } from './votingRules';

const now = new Date('2026-12-10T12:00:00').valueOf();
const [before, same, after] = ['2026-12-10T11:59:59', '2026-12-10T12:00:00', '2026-12-10T12:00:01'];
const contest = (more: Partial<Topic>): Topic => ({ TopicId: 3, CanVote: true, ...more });

describe('an outfit can be voted for', () => {
  const cases: [string, Partial<Topic>, boolean][] = [
    ['once no more come in', { EndTime: before, CompletionTime: after }, true],
    ['not at the very end of that time', { EndTime: same, CompletionTime: after }, false],
    [
      'while others come in, where all the time counts',
      { EndTime: after, CompletionTime: after, RateTimeType: 'ALL' },
      true,
    ],
    ['not while others come in', { EndTime: after, CompletionTime: after, RateTimeType: 'END' }, false],
    ['not without an end of that time', { CompletionTime: after }, false],
    ['not at the completion', { EndTime: before, CompletionTime: same, RateTimeType: 'ALL' }, false],
    ['never without a completion', { EndTime: before, RateTimeType: 'ALL' }, false],
    ['not where nobody may vote', { EndTime: before, CompletionTime: after, CanVote: false }, false],
  ];
  it.each(cases)('%s', (_case, more, expected) => expect(canVote(contest(more), now)).toBe(expected));
});

it('people have four votes, unless the contest says otherwise', () => {
  const limits = [undefined, 0, 3].map((MaxFavouriteCount) => voteLimit(contest({ MaxFavouriteCount })));
  expect(limits).toEqual([4, 4, 3]);
});

describe('a press on the star', () => {
  const cases: [string, boolean, boolean, boolean, StarPress][] = [
    ['votes', false, true, true, 'vote'],
    ['asks first where votes are for good', false, true, false, 'confirm'],
    ['does nothing without votes left', false, false, true, null],
    ['takes a vote back, also the last one', true, false, true, 'withdraw'],
    ['explains that votes are for good', true, true, false, 'refuse'],
  ];
  it.each(cases)('%s', (_case, isVoted, hasVotesLeft, canChange, expected) =>
    expect(pressOnStar({ isVoted, hasVotesLeft, canChange })).toBe(expected),
  );
});

describe('an outfit can be changed', () => {
  const post = (EndTime?: string | null): Post => ({ Party: { PartyUId: 'u1' }, Topic: contest({ EndTime }) });
  const ayse = { UserUId: 'u1', PartyUId: 'u1' };
  it.each([
    ['by its author', post(after), ayse, true],
    ['by whom the server knows by one id only', post(after), { PartyUId: 'u1' }, true],
    ['up to the last moment', post(same), ayse, true],
    ['where there is no end', post(null), ayse, true],
    ['not later', post(before), ayse, false],
    ['not by others', post(after), { UserUId: 'u2', PartyUId: 'u2' }, false],
    ['not before it is known who looks', { ...post(after), Party: undefined }, null, false],
    ['not without its contest', { Party: { PartyUId: 'u1' } }, ayse, false],
  ])('%s', (_case, one, user, expected) => expect(canEdit(one, user, now)).toBe(expected));
});
