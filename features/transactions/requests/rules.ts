import type { TenantOptions } from '#/config/options';
import type { ComplexAction } from '#/data/core';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Period } from '#/data/records';
import { isGrouping, type Place, SummaryType } from '../Place';

/** Everything that the requests depend on. */
export interface View extends Place {
  period: Period;
  /** The member whom a manager views, or null. */
  userUId: string | null;
  isManager: boolean;
  tenant: Pick<TenantOptions, 'earnsFromTeam' | 'winsGoods' | 'hasSisterOrders' | 'totalsQuizzes' | 'paysByCard'>;
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- any request
type AnyRequest = ComplexAction<any, any>;

export interface Rule {
  when?: (view: View) => boolean;
  own: AnyRequest;
  /** For a viewed member. If missing, `own` is sent with the member's id. */
  member?: AnyRequest;
  /** Sent together with the period, the user and the page. */
  payload?: (view: View) => object;
  slice?: 'talqoraInfo';
}

/** Returns the chosen activity, or else the opened one. */
const activityOf = ({ row, path }: View) => row ?? path?.at(-1) ?? null;
const typeOf = (view: View) => ({ Type: view.row });
const scoreFilter = ({ filter }: View) => (isGrouping(filter) ? {} : { HasScore: filter });
export const earnsFromTeam = ({ tenant, isManager }: View) => tenant.earnsFromTeam && isManager;
// The server only groups the user's own earnings.
const isGrouped = (view: View) => earnsFromTeam(view) && !view.userUId && isGrouping(view.filter);

export const totals: readonly (Rule & { type: SummaryType })[] = [
  {
    type: SummaryType.Performance,
    own: a.loadCurrentUserActivityDetails,
    member: a.loadUserActivityDetails,
    payload: ({ path }) => ({ ActivityUId: path?.at(-1) ?? null }),
  },
  { type: SummaryType.Missions, own: a.loadAggregatedMissions, member: a.loadUserAggregatedMissions },
  { type: SummaryType.Rewards, own: a.loadAggregatedRewards, member: a.loadUserAggregatedRewards },
  {
    type: SummaryType.Rewards,
    when: ({ tenant }) => tenant.winsGoods,
    own: a.loadGoodsAggregated,
    member: a.loadUserGoodsAggregated,
    payload: () => ({ ActivityUId: 'GDS' }),
  },
  {
    type: SummaryType.Uploads,
    own: a.loadAggregatedManuelTransaction,
    member: a.loadUserAggregatedManuelTransaction,
  },
  {
    type: SummaryType.Expenses,
    own: a.loadAggregatedOrderTransaction,
    member: a.loadUserAggregatedOrderTransaction,
  },
  {
    type: SummaryType.Quizzes,
    when: ({ tenant }) => tenant.totalsQuizzes,
    own: a.loadCurrentUserFormsAggregated,
    member: a.loadUserFormsAggregated,
  },
];

export const lists: Readonly<Record<SummaryType, readonly Rule[]>> = {
  [SummaryType.Performance]: [
    {
      when: isGrouped,
      own: a.loadUserScoreAggregated,
      payload: ({ filter }) => ({ rootTransactionType: filter === 'group' ? null : filter }),
    },
    {
      when: (view) => earnsFromTeam(view) && !isGrouped(view),
      own: a.loadCurrentUserRewardTransactions,
      member: a.loadUserRewardTransactions,
      payload: (view) => ({ Type: activityOf(view) ?? 'CMN', ...scoreFilter(view) }),
    },
    {
      when: (view) => !earnsFromTeam(view),
      own: a.loadCurrentUserLastTransactions,
      member: a.loadUserLastTransactions,
      payload: (view) => ({ ActivityUId: activityOf(view), Status: 'DEC,TRF,CMP,CNL' }),
    },
  ],
  [SummaryType.Missions]: [
    { own: a.loadCurrentUserMissionTransactions, member: a.loadUserMissionTransactions, payload: typeOf },
  ],
  [SummaryType.Rewards]: [
    {
      own: a.loadCurrentUserRewardTransactions,
      member: a.loadUserRewardTransactions,
      payload: (view) => ({
        Type: (view.userUId && view.row) ?? (view.tenant.winsGoods ? 'BDG,GDS' : 'BDG'),
        ...scoreFilter(view),
      }),
    },
  ],
  [SummaryType.Uploads]: [
    {
      own: a.loadCurrentUserExternalTransactions,
      member: a.loadUserExternalTransactions,
      payload: (view) => ({ Type: 'SCORE', ...scoreFilter(view) }),
    },
    { own: a.loadCurrentUserScoreTransactions, member: a.loadUserScoreTransactions },
  ],
  [SummaryType.Expenses]: [
    { when: ({ tenant }) => tenant.paysByCard, own: a.loadCurrentUserFundrixTransactions },
    {
      when: ({ tenant }) => !tenant.paysByCard,
      own: a.loadCurrentUserOrderTransactions,
      payload: () => ({ Type: 'BRELLIUM' }),
    },
    {
      when: ({ tenant }) => tenant.hasSisterOrders,
      own: a.loadCurrentUserOrderTransactions,
      payload: () => ({ Type: 'TALQORA' }),
      slice: 'talqoraInfo',
    },
  ],
  [SummaryType.Quizzes]: [
    {
      own: a.loadCurrentUserFormsPrizeScores,
      member: a.loadUserFormsPrizeScores,
      payload: ({ row }) => ({ formUType: row }),
    },
  ],
};
