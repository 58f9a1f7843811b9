/*
 * Turns the server's totals for a period into cards with four blocks each. `summaryCards` gives an
 * overview with a card for each type, and `rowCards` gives the cards inside one type. Both first
 * reduce the records to `Figures`, a count, a completed count and points, which `blocksOf` then
 * places under the titles chosen for the type. `partsOf` tells both which totals a type depends
 * on, so that a card can be marked as unknown while one of them is null. Nothing is kept between
 * calls, and the records passed in are not changed.
 */
import type { TenantOptions } from '#/config/options';
import { sumOf } from '#/data/core';
import type {
  ActivityAggregate,
  FormAggregate,
  ManuelTransactionAggregate,
  MissionAggregate,
  OrderTransactionAggregate,
  RewardAggregate,
  ScoreInfo,
  ValueInfo,
} from '#/data/records';
import { t, type TextKey, wordsFor } from '#/ui-kit/texts';
import { SummaryType } from '../Place';

/** The server's totals for a period. */
export interface Totals {
  /**
   * In each of these lists, null means not loaded, and an empty array means loaded without
   * records. `partsOf` and its callers rely on that difference.
   */
  userActivityDetails: ActivityAggregate[] | null;
  aggregatedMissions: MissionAggregate[] | null;
  aggregatedRewards: RewardAggregate[] | null;
  aggregatedGoods: RewardAggregate[] | null;
  aggregatedManuelTransaction: ManuelTransactionAggregate[] | null;
  aggregatedOrderTransaction: OrderTransactionAggregate[] | null;
  userFormsAggregated: FormAggregate[] | null;
}

/**
 * A block without a title has no values either, see `blocksOf`.
 */
export interface Block {
  title: TextKey | null;
  values: ValueInfo[];
}

export interface Card {
  id: string;
  name: string;
  icon: string;
  /** Count and completed count at the top, possible and earned points at the bottom. */
  blocks: [Block, Block, Block, Block];
  /** True if a press shows the activity's children. */
  canOpen?: boolean;
  /** True if the totals haven't loaded. Don't show them as 0. */
  isUnknown?: boolean;
}

export interface CardOptions {
  tenant: Pick<
    TenantOptions,
    'salesName' | 'uploadsName' | 'expensesName' | 'hidesUploads' | 'hidesDeclared' | 'totalsQuizzes' | 'winsGoods'
  >;
  /** True for managers who earn from their team's sales. */
  earnsFromTeam: boolean;
  /** True while a manager views a team or a member. */
  isOthers?: boolean;
}

/**
 * What a card shows, before it has titles. A figure that is left out gives an empty block, not a
 * 0.
 */
interface Figures {
  count?: number;
  done?: number;
  scores?: readonly ValueInfo[] | null;
}

/**
 * The places match `Card.blocks`: count, completed count, possible points, earned points. Null
 * keeps a place empty, even if there are figures for it.
 */
type Titles = readonly [TextKey | null, TextKey | null, TextKey | null, TextKey | null];

const ongoing: Titles = ['transaction_continue', 'transaction_completed', 'transaction_may_earn', 'transaction_earned'];
const uploaded: Titles = ['transaction_total', null, 'transaction_general_score', null];

const summaryTitles: Readonly<Record<SummaryType, Titles>> = {
  [SummaryType.Performance]: ongoing,
  [SummaryType.Missions]: ongoing,
  [SummaryType.Rewards]: ['transaction_total', null, 'transaction_earned', null],
  [SummaryType.Uploads]: uploaded,
  [SummaryType.Expenses]: ['transaction_total', null, 'transaction_total', null],
  [SummaryType.Quizzes]: ['transaction_total', null, 'transaction_may_earn', null],
};
/** Titles for a manager's earnings from the team. Before the payout they are neither completed nor earned. */
const teamTitles = (isPaid: boolean): Titles =>
  isPaid
    ? ['transaction_completed', null, 'transaction_earned', null]
    : ['transaction_continue', null, 'transaction_may_earn', null];

/**
 * Titles inside a type. They differ from `summaryTitles` for activities and quizzes. The `Record`
 * makes the compiler ask for titles when `SummaryType` gets a new member.
 */
const rowTitles: Readonly<Record<SummaryType, Titles>> = {
  [SummaryType.Performance]: [
    'transaction_waiting_dist',
    'transaction_earned_waiting_dist',
    'transaction_may_earn',
    'transaction_earned',
  ],
  [SummaryType.Missions]: ongoing,
  [SummaryType.Rewards]: summaryTitles[SummaryType.Rewards],
  [SummaryType.Uploads]: uploaded,
  [SummaryType.Expenses]: summaryTitles[SummaryType.Expenses],
  [SummaryType.Quizzes]: ['transaction_total', null, 'transaction_may_earn', 'transaction_earned'],
};

/**
 * A null list counts as an empty one, so the result alone doesn't show whether the totals have
 * loaded. `isUnknown` does.
 */
const sum = <T>(list: readonly T[] | null, of: (item: T) => number | null | undefined): number =>
  sumOf((list ?? []).map(of));

/** Adds up points of the same type, without changing the server's records. */
function addUp(lists: readonly (readonly ValueInfo[] | undefined)[]): ValueInfo[] {
  // A `Map` keeps the order of insertion, so types of points appear in the order in which the
  // records first mention them.
  const byType = new Map<string, ValueInfo[]>();
  for (const info of lists.flatMap((list) => list ?? [])) {
    // Records without a `ScoreTypeId` are grouped by their own `Id`. As strings, 7 and '7' are the
    // same key.
    const type = String(info.ScoreTypeId ?? info.Id);
    byType.set(type, [...(byType.get(type) ?? []), info]);
  }
  // All other fields, such as the abbreviation, come from the first record of the type. Two
  // records of one type with the values 10 and 5 become a single one with 15.
  return [...byType.values()].map((infos) => ({
    ...infos[0],
    Value: sum(infos, ({ Value }) => Value),
    EarnedValue: sum(infos, ({ EarnedValue }) => EarnedValue),
    // The sum would reveal a hidden value.
    IsHidden: infos.some(({ IsHidden }) => IsHidden),
    IsEarnedHidden: infos.some(({ IsEarnedHidden }) => IsEarnedHidden),
  }));
}

/** Converts points that are earned at once. The server sends no separate earned value for them. */
const asValues = (scores: readonly ScoreInfo[] | undefined): ValueInfo[] =>
  (scores ?? []).map(({ ScoreTypeId, Abbreviation, Icon, Value }) => ({
    Id: ScoreTypeId,
    ScoreTypeId,
    Abbreviation,
    Icon,
    Value,
    EarnedValue: Value,
    ValueInfoType: 'SCR',
  }));

/**
 * Zero, negative and missing counts give an empty list, so the block keeps its title but shows no
 * number.
 */
const countOf = (count: number | undefined): ValueInfo[] =>
  count && count > 0 ? [{ Id: 'count', Value: count, Abbreviation: t('transaction_quantity') }] : [];

/**
 * Spreads the figures over the four places. A count of 3, 1 completed, and points with `Value` 50
 * and `EarnedValue` 20 give 3, 1, 50 and 20. With `hidesDeclared`, only 1 and 20 remain.
 */
function blocksOf(titles: Titles, { count, done, ...figures }: Figures, hidesDeclared: boolean): Card['blocks'] {
  const scores = figures.scores ?? [];
  // Earned points move into `Value` and `IsHidden`, so both rows of points can be read in the same
  // way. Possible points can be visible while the earned ones are hidden.
  const earned = scores.map((info) => ({ ...info, Value: info.EarnedValue ?? 0, IsHidden: info.IsEarnedHidden }));
  // The order must be that of `Titles`, because `block` uses one index for both.
  const values = [countOf(count), countOf(done), [...scores], earned];
  const block = (place: 0 | 1 | 2 | 3): Block => {
    const isDeclared = hidesDeclared && (place === 0 || place === 2);
    const title = isDeclared ? null : titles[place];
    return { title, values: title ? (values[place] ?? []) : [] };
  };
  return [block(0), block(1), block(2), block(3)];
}

/**
 * Finds only the first record of a type. A null list gives undefined, the same as a list without
 * that type.
 */
const ofType = (list: RewardAggregate[] | null, type: string) => list?.find(({ RewardUType }) => RewardUType === type);

const activityScores = (totals: Totals) =>
  addUp((totals.userActivityDetails ?? []).map(({ ScoreTypes }) => ScoreTypes));

/**
 * A commission record replaces the count and the points of the activities. Its count is used even
 * if it is 0; only a missing one falls back to the sum of the activities.
 */
function performance(totals: Totals): Figures {
  const commission = ofType(totals.aggregatedRewards, 'CMN');
  return {
    count: commission?.TotalEarnedReward ?? sum(totals.userActivityDetails, ({ TotalQuantity }) => TotalQuantity),
    done: sum(totals.userActivityDetails, ({ EarnedTotalQuantity }) => EarnedTotalQuantity),
    scores: commission ? asValues(commission.TotalScore) : activityScores(totals),
  };
}

/**
 * Example: badges 2, goods 3 and commission 1 in `aggregatedRewards`, and goods 3 in
 * `aggregatedGoods`, count as 2 + 3 = 5. If `aggregatedGoods` is null or has no such type, the
 * goods among the rewards are kept.
 */
function rewards({ aggregatedRewards, aggregatedGoods }: Totals): Figures {
  // The server may send goods twice, with the other rewards and separately. Commissions are on the card for sales.
  const others = aggregatedRewards?.filter(
    ({ RewardUType = '' }) => RewardUType !== 'CMN' && !ofType(aggregatedGoods, RewardUType),
  );
  const all = [...(others ?? []), ...(aggregatedGoods ?? [])];
  return {
    count: sum(all, ({ TotalEarnedReward }) => TotalEarnedReward),
    scores: addUp(all.map(({ TotalScore }) => asValues(TotalScore))),
  };
}

const missions = ({ aggregatedMissions: all }: Totals): Figures => ({
  count: sum(all, ({ ContinueMissionCount }) => ContinueMissionCount),
  done: sum(all, ({ CompletedMissionCount }) => CompletedMissionCount),
  scores: addUp((all ?? []).map(({ TotalScore }) => TotalScore)),
});

/**
 * Every other action type, even a missing one, counts as a deduction.
 */
const isAdded = ({ ActionType }: ManuelTransactionAggregate) => ActionType === 'I';
/**
 * The server's sign doesn't matter: 30 and -30 both become -30. Null, undefined and 0 are returned
 * as they are.
 */
const negative = (value: number | null | undefined) => value && -Math.abs(value);

/**
 * Offsets deductions against additions of the same type of points: 100 added and 30 deducted give
 * 70. The count, however, includes both kinds of uploads.
 */
const uploads = ({ aggregatedManuelTransaction: all }: Totals): Figures => ({
  count: sum(all, ({ TotalCount }) => TotalCount),
  scores: addUp(
    (all ?? []).map((upload) =>
      isAdded(upload)
        ? upload.ScoreInfos
        : upload.ScoreInfos?.map((info) => ({
            ...info,
            Value: negative(info.Value),
            EarnedValue: negative(info.EarnedValue),
          })),
    ),
  ),
});

/**
 * Only the last record counts; earlier ones are not added. An empty or null list leaves both
 * figures undefined, which gives empty blocks.
 */
function expenses({ aggregatedOrderTransaction }: Totals): Figures {
  const last = aggregatedOrderTransaction?.at(-1);
  return { count: last?.TotalCount, scores: last?.ScoreInfos };
}

/**
 * There are no points here, so the blocks for points stay empty below their titles.
 */
const quizzes = ({ userFormsAggregated }: Totals): Figures => ({
  count: sum(userFormsAggregated, ({ TotalCount }) => TotalCount),
});

/** Returns the totals that the cards of a type need. */
function partsOf(type: SummaryType, totals: Totals, { tenant, earnsFromTeam }: CardOptions): unknown[] {
  switch (type) {
    case SummaryType.Performance:
      // Rewards only matter for managers who earn from their team. A member's sales are shown even without the rewards.
      return [totals.userActivityDetails, ...(earnsFromTeam ? [totals.aggregatedRewards] : [])];
    case SummaryType.Missions:
      return [totals.aggregatedMissions];
    case SummaryType.Rewards:
      // For tenants without goods, a null `aggregatedGoods` must not make the card unknown.
      return [totals.aggregatedRewards, ...(tenant.winsGoods ? [totals.aggregatedGoods] : [])];
    case SummaryType.Uploads:
      return [totals.aggregatedManuelTransaction];
    case SummaryType.Expenses:
      return [totals.aggregatedOrderTransaction];
    case SummaryType.Quizzes:
      return [totals.userFormsAggregated];
  }
}

/** Returns one card for each type, at the index of its `SummaryType`. */
export function summaryCards(totals: Totals, options: CardOptions): Card[] {
  const { tenant, earnsFromTeam } = options;
  // A commission record stands for the payout. While the rewards are null this is false too, but
  // then the card of a manager who earns from the team is marked as unknown.
  const isPaid = !!ofType(totals.aggregatedRewards, 'CMN');
  const card = (type: SummaryType, name: string, icon: string, figures: Figures): Card => {
    const isPerformance = type === SummaryType.Performance;
    const titles = isPerformance && earnsFromTeam ? teamTitles(isPaid) : summaryTitles[type];
    const isUnknown = partsOf(type, totals, options).includes(null);
    return {
      id: String(type),
      name,
      icon,
      blocks: blocksOf(titles, figures, isPerformance && tenant.hidesDeclared),
      isUnknown,
    };
  };
  const sales = earnsFromTeam ? 'Takımımdan Kazandığım' : (tenant.salesName ?? t('transaction_sales'));
  // The order is part of the contract, because a card's index must equal its `SummaryType`. Add
  // new cards at the end.
  const cards = [
    card(SummaryType.Performance, sales, 'briefcase', performance(totals)),
    card(SummaryType.Missions, t('transaction_missions_title'), 'flag-checkered', missions(totals)),
    card(SummaryType.Rewards, t('transaction_rewards_title'), 'trophy', rewards(totals)),
  ];
  // Such tenants get three cards, without expenses and without quizzes, whatever `totalsQuizzes`
  // says. Only cards at the end are left out, so the others keep their index.
  if (tenant.hidesUploads) return cards;
  cards.push(
    card(SummaryType.Uploads, tenant.uploadsName ?? t('transaction_upload_title'), 'money-bill-wave', uploads(totals)),
    card(SummaryType.Expenses, t('transaction_expenses_title'), 'wallet', expenses(totals)),
  );
  if (tenant.totalsQuizzes) {
    cards.push(card(SummaryType.Quizzes, t('navigation_quiz'), 'question-circle', quizzes(totals)));
  }
  return cards;
}

/**
 * Forms of a type that isn't listed here get no card in `rowCards`.
 */
const formNames: Readonly<Record<string, string>> = { DUEL: 'Düello', QUIZ: 'Test', DLYQ: 'Günlük Test' };

/** Returns the cards of one type: activities, or kinds of missions, rewards, uploads or forms. */
export function rowCards(type: SummaryType, totals: Totals, options: CardOptions): Card[] {
  const { tenant, isOthers = false } = options;
  const isUnknown = partsOf(type, totals, options).includes(null);
  const hidesDeclared = type === SummaryType.Performance && tenant.hidesDeclared;
  const row = (id: string, name: string, icon: string, figures: Figures, canOpen = false): Card => ({
    id,
    name,
    icon,
    blocks: blocksOf(rowTitles[type], figures, hidesDeclared),
    canOpen,
    isUnknown,
  });
  // The card is there even without a record of this kind. Its blocks are then empty.
  const mission = (id: string, name: string, icon: string) => {
    const found = totals.aggregatedMissions?.find(({ MissionUType }) => MissionUType === id);
    return row(id, name, icon, {
      count: found?.ContinueMissionCount,
      done: found?.CompletedMissionCount,
      scores: found?.TotalScore,
    });
  };
  // `done` and the earned points have no effect while the titles for rewards leave their places
  // null.
  const reward = (id: string, name: string, list: RewardAggregate[] | null) => {
    const found = ofType(list, id);
    const count = found?.TotalEarnedReward;
    return row(id, name, 'trophy', { count, done: count, scores: asValues(found?.TotalScore) });
  };
  // Takes the last record with the right channel and direction. The whole channel code must match,
  // in upper or lower case. Points keep the server's sign here, unlike in `uploads`.
  const upload = (id: string, name: string, isAddition: boolean) => {
    const found = totals.aggregatedManuelTransaction?.findLast(
      (one) => /^brellium$/i.test(one.ChannelCode ?? '') && isAdded(one) === isAddition,
    );
    return row(id, name, 'file-import', { count: found?.TotalCount, scores: found?.ScoreInfos });
  };

  switch (type) {
    case SummaryType.Performance:
      return (totals.userActivityDetails ?? []).map((total) => {
        const { Activity, TotalQuantity: count = 0, EarnedTotalQuantity: done = 0, ScoreTypes: scores } = total;
        // An activity opens only if it has a quantity, possible or earned, and is neither a basis
        // nor a system activity.
        const canOpen = !Activity?.IsBasis && !Activity?.IsSystem && (count > 0 || done > 0);
        // With `||`, an empty icon name gets the default too.
        const icon = Activity?.Icon || 'briefcase';
        return row(total.ActivityUId ?? '', Activity?.Name ?? '-', icon, { count, done, scores }, canOpen);
      });
    case SummaryType.Missions:
      return [
        mission('COM', t('transaction_com_missions'), 'users'),
        mission('IND', t('transaction_ind_missions'), 'user-alt'),
      ];
    case SummaryType.Rewards:
      return [
        reward('BDG', t(wordsFor('my_badges', isOthers)), totals.aggregatedRewards),
        ...(tenant.winsGoods ? [reward('GDS', t(wordsFor('my_goods', isOthers)), totals.aggregatedGoods)] : []),
      ];
    case SummaryType.Uploads:
      // Both ids are declared at the end of the module. That works because this line runs only
      // when `rowCards` is called, after the module has been evaluated.
      return [
        upload(deductions, t('transaction_negative_upload_score'), false),
        upload(additions, t('transaction_positive_upload_score'), true),
      ];
    case SummaryType.Expenses:
      return [row(tenant.expensesName, tenant.expensesName, 'credit-card', expenses(totals))];
    case SummaryType.Quizzes:
      // `flatMap` lets a form without a known name disappear, where `map` would leave a gap.
      return (totals.userFormsAggregated ?? []).flatMap(({ FormUType = '', TotalCount: count }) => {
        const name = formNames[FormUType];
        return name ? [row(FormUType, name, 'question', { count })] : [];
      });
  }
}

/** The ids of the two cards for uploaded points. */
export const deductions = 'Eksi Yuklemeler';
export const additions = 'Arti Yuklemeler';
