import { describe, expect, it } from 'vitest';
import type { Post, Topic } from '#/data/records';
import { canEdit, canVote, pressOnStar, type StarPress, voteLimit } from './votingRules';

const now = new Date('2026-12-10T12:00:00').valueOf();
const [before, same, after] = ['2026-12-10T11:59:59', '2026-12-10T12:00:00', '2026-12-10T12:00:01'];
const contest = (more: Partial<Topic>): Topic => ({ TopicId: 3, CanVote: true, ...more });

describe('voting', () => {
  const cases: [string, Partial<Topic>, boolean][] = [
    ['opens once the contest accepts no more outfits', { EndTime: before, CompletionTime: after }, true],
    ['is still closed at the end time itself', { EndTime: same, CompletionTime: after }, false],
    [
      'is open from the start if the contest allows it',
      { EndTime: after, CompletionTime: after, RateTimeType: 'ALL' },
      true,
    ],
    [
      'is closed while the contest accepts outfits',
      { EndTime: after, CompletionTime: after, RateTimeType: 'END' },
      false,
    ],
    ['is closed without an end time', { CompletionTime: after }, false],
    ['is closed at the completion time', { EndTime: before, CompletionTime: same, RateTimeType: 'ALL' }, false],
    ['is closed without a completion time', { EndTime: before, RateTimeType: 'ALL' }, false],
    ['is closed if users may not vote', { EndTime: before, CompletionTime: after, CanVote: false }, false],
  ];
  it.each(cases)('%s', (_case, more, expected) => expect(canVote(contest(more), now)).toBe(expected));
});

it('gives users four votes by default', () => {
  const limits = [undefined, 0, 3].map((MaxFavouriteCount) => voteLimit(contest({ MaxFavouriteCount })));
  expect(limits).toEqual([4, 4, 3]);
});

describe('pressing the star', () => {
  const cases: [string, boolean, boolean, boolean, StarPress][] = [
    ['votes', false, true, true, 'vote'],
    ['asks for confirmation if votes are final', false, true, false, 'confirm'],
    ['does nothing without votes left', false, false, true, null],
    ['withdraws a vote, also the last one', true, false, true, 'withdraw'],
    ['explains that votes are final', true, true, false, 'refuse'],
  ];
  it.each(cases)('%s', (_case, isVoted, hasVotesLeft, canChange, expected) =>
    expect(pressOnStar({ isVoted, hasVotesLeft, canChange })).toBe(expected),
  );
});

describe('an outfit can be edited', () => {
  const post = (EndTime?: string | null): Post => ({ Party: { PartyUId: 'u1' }, Topic: contest({ EndTime }) });
  const ayse = { UserUId: 'u1', PartyUId: 'u1' };
  it.each([
    ['by its author', post(after), ayse, true],
    ['by an author without a `UserUId`', post(after), { PartyUId: 'u1' }, true],
    ['at the end time itself', post(same), ayse, true],
    ['without an end time', post(null), ayse, true],
    ['but not after the end time', post(before), ayse, false],
    ['but not by others', post(after), { UserUId: 'u2', PartyUId: 'u2' }, false],
    ['but not while the user is unknown', { ...post(after), Party: undefined }, null, false],
    ['but not if its contest is unknown', { Party: { PartyUId: 'u1' } }, ayse, false],
  ])('%s', (_case, one, user, expected) => expect(canEdit(one, user, now)).toBe(expected));
});
