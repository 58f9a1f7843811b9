import { expect, it } from 'vitest';
import { optionsOf } from '#/config/options';
import { SummaryType } from '../Place';
import { type Card, rowCards, summaryCards, type Totals } from './cards';

const points = (Value: number, EarnedValue?: number) => ({ Id: 1, ScoreTypeId: 1, Value, EarnedValue });
const activity = (ActivityUId: string, waiting: number, IsBasis = false) => ({
  ActivityUId,
  Activity: { ActivityUId, Name: ActivityUId, IsBasis },
  TotalQuantity: waiting,
  EarnedTotalQuantity: 0,
  ScoreTypes: [points(waiting * 10, 5)],
});
const totals: Totals = {
  userActivityDetails: [activity('a10', 2), activity('a20', 3, true), activity('a30', 0)],
  aggregatedMissions: [
    { MissionUType: 'COM', ContinueMissionCount: 2, CompletedMissionCount: 1, TotalScore: [points(30, 10)] },
    {
      MissionUType: 'IND',
      ContinueMissionCount: 1,
      CompletedMissionCount: 0,
      TotalScore: [{ ...points(20, 5), ScoreTypeId: '1' }],
    },
  ],
  aggregatedRewards: [{ RewardUType: 'BDG', TotalEarnedReward: 4, TotalScore: [{ ScoreTypeId: 1, Value: 40 }] }],
  aggregatedGoods: [{ RewardUType: 'GDS', TotalEarnedReward: 1 }],
  aggregatedManuelTransaction: [
    { ChannelCode: 'Brellium', ActionType: 'I', TotalCount: 3, ScoreInfos: [points(9)] },
    { ChannelCode: 'SGS', ActionType: 'O', TotalCount: 5 },
  ],
  aggregatedOrderTransaction: [{ TotalCount: 1 }, { TotalCount: 7 }],
  userFormsAggregated: [
    { FormUType: 'DUEL', TotalCount: 6 },
    { FormUType: 'SRVY', TotalCount: 9 },
  ],
};
const of = (themeKey: string, earnsFromTeam = false) => ({ tenant: optionsOf({ themeKey }), earnsFromTeam });

/** The four blocks as "30/10", with "" for one without a title and "-" for one without a value. */
const figures = ({ blocks }: Card) =>
  blocks.map(({ title, values }) => (title ? values.map(({ Value }) => Value).join() || '-' : '')).join('/');

it.each<[string, boolean, string[]]>([
  ['Demo', false, ['5/-/50/15', '3/1/50/15', '5//40/', '8//9/', '7//-/']],
  ['Velmora', false, ['5/-/50/15', '3/1/50/15', '5//40/', '8//9/', '7//-/', '15//-/']],
  ['DunmarIfa', false, ['5/-/50/15', '3/1/50/15', '5//40/']],
  ['Solvar', false, ['/-//15', '3/1/50/15', '5//40/', '8//9/', '7//-/']],
  ['Zarel', true, ['5//50/', '3/1/50/15', '5//40/', '8//9/', '7//-/']],
])('returns the totals of a period for %s (manager: %s)', (themeKey, isManager, expected) => {
  expect(summaryCards(totals, of(themeKey, isManager)).map(figures)).toEqual(expected);
});

it("shows a manager the team's commission instead of their own sales", () => {
  const earned = (RewardUType: string, TotalEarnedReward: number, Value: number) => ({
    RewardUType,
    TotalEarnedReward,
    TotalScore: [{ ScoreTypeId: 1, Value }],
  });
  const aggregatedRewards = [earned('CMN', 9, 90), earned('BDG', 1, 50)];
  const [sales, , rewards] = summaryCards({ ...totals, aggregatedRewards }, of('Zarel', true));
  expect([sales, rewards].map((card) => card && figures(card))).toEqual(['9//90/', '2//50/']);
});

it('calls earnings from the team earned only after the payout', () => {
  const titlesOf = (all: Totals) => summaryCards(all, of('Zarel', true))[0]?.blocks.flatMap(({ title }) => title ?? []);
  const paid = { ...totals, aggregatedRewards: [{ RewardUType: 'CMN' }] };
  expect(titlesOf(totals)).toEqual(['transaction_continue', 'transaction_may_earn']);
  expect(titlesOf(paid)).toEqual(['transaction_completed', 'transaction_earned']);
});

it("shows a member's sales even if their rewards have not loaded", () => {
  const unknown = (earnsFromTeam: boolean) =>
    summaryCards({ ...totals, aggregatedRewards: null }, of('Zarel', earnsFromTeam)).flatMap((card) =>
      card.isUnknown ? Number(card.id) : [],
    );
  expect(unknown(false)).toEqual([SummaryType.Rewards]);
  expect(unknown(true)).toEqual([SummaryType.Performance, SummaryType.Rewards]);
});

it('counts goods once if the server sends them twice', () => {
  const goods = { RewardUType: 'GDS', TotalEarnedReward: 2, TotalScore: [{ ScoreTypeId: 1, Value: 7 }] };
  const [badges] = totals.aggregatedRewards ?? [];
  const rewardsOf = (aggregatedRewards: Totals['aggregatedRewards']) => {
    const all = { ...totals, aggregatedRewards, aggregatedGoods: [goods] };
    const [, , total] = summaryCards(all, of('Dunmar'));
    return [total, ...rowCards(SummaryType.Rewards, all, of('Dunmar'))].map((card) => card && figures(card));
  };
  expect(rewardsOf(badges ? [badges, goods] : [])).toEqual(['6//47/', '4//40/', '2//7/']);
  expect(rewardsOf([])).toEqual(['2//7/', '-//-/', '2//7/']);
});

it('shows missing earned points as 0, and subtracts deducted ones', () => {
  const of300 = { ChannelCode: 'SGS', ActionType: 'I', ScoreInfos: [points(300)] };
  const of250 = { ChannelCode: 'SGS', ActionType: 'O', ScoreInfos: [points(250)] };
  const [, missions, , uploads] = summaryCards(
    {
      ...totals,
      aggregatedMissions: [{ MissionUType: 'COM', TotalScore: [{ Id: 1, Value: 1500, EarnedValue: null }] }],
      aggregatedManuelTransaction: [of300, of250],
    },
    of('Demo'),
  );
  expect([missions && figures(missions), uploads && figures(uploads)]).toEqual(['-/-/1500/0', '-//50/']);
});

it('does not open activities without children or without transactions', () => {
  const rows = rowCards(SummaryType.Performance, totals, of('Demo'));
  expect(rows.filter(({ canOpen }) => canOpen).map(({ id }) => id)).toEqual(['a10']);
});

it.each<[SummaryType, string, string[]]>([
  [SummaryType.Rewards, 'Dunmar', ['4//40/', '1//-/']],
  [SummaryType.Rewards, 'Demo', ['4//40/']],
  // Expenses have no earned points.
  [SummaryType.Expenses, 'Demo', ['7//-/']],
  // Only uploads from this app have cards.
  [SummaryType.Uploads, 'Demo', ['-//-/', '3//9/']],
  [SummaryType.Quizzes, 'Velmora', ['6//-/-']],
])('returns the cards of type %s for %s', (type, themeKey, expected) => {
  expect(rowCards(type, totals, of(themeKey)).map(figures)).toEqual(expected);
});

it('returns cards even if all values are missing', () => {
  const nothing = Object.fromEntries(Object.keys(totals).map((name) => [name, null])) as unknown as Totals;
  expect(summaryCards(nothing, of('Velmora')).map(figures)).toEqual([
    '-/-/-/-',
    '-/-/-/-',
    '-//-/',
    '-//-/',
    '-//-/',
    '-//-/',
  ]);
  const unscored = JSON.parse(JSON.stringify(totals), (_name, value: unknown) =>
    Array.isArray(value) && value.some((one: object) => 'Value' in one) ? null : value,
  ) as Totals;
  const rows = [SummaryType.Performance, SummaryType.Missions, SummaryType.Uploads, SummaryType.Expenses].flatMap(
    (type) => rowCards(type, unscored, of('Velmora')),
  );
  expect(rows.map((card) => figures(card).split('/')[2])).toEqual(Array(8).fill('-'));
});
