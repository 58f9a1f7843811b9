import type { ActionRecord } from '#/data/core';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Id } from '#/data/records';
import type { ViewedIds } from '#/shell/manager/viewedParty';
import type { Figure } from './figure';

/** The party whose data is shown. */
export interface Viewed extends ViewedIds {
  /** The signed-in user. */
  ownUId: string | undefined;
  /** For a team, only its leader counts. */
  byLeaders: boolean;
}

const name = 'currentInfo';
const ofTeam = ({ teamUId, byLeaders }: Viewed) => ({ teamUId, justTeamLeader: byLeaders });
const topActivityCount = 3;

/** Returns the request for the trend of a figure over the last periods. */
export function trendRequest({ kind, id }: Figure, periodCode: Id, viewed: Viewed): ActionRecord {
  const { userUId, teamUId } = viewed;
  if (kind === 'evaluation') {
    const query = { evaluationUId: id, periodCode };
    return userUId
      ? a.loadUserEvaluationTrend.triggerWithName(name, { ...query, userUId })
      : a.loadCurrentUserEvaluationTrend.triggerWithName(name, query);
  }
  if (kind === 'score') {
    const query = { scoreTypeId: id, periodCode };
    return userUId
      ? a.loadUserScoreTypeTrend.triggerWithName(name, { ...query, userUId })
      : a.loadCurrentUserScoreTypeTrend.triggerWithName(name, query);
  }
  const query = { activityUId: id, periodCode, topActivityCount };
  if (userUId) return a.loadUserActivityTypeTrend.triggerWithName(name, { ...query, userUId });
  if (teamUId) return a.loadManagerActivityTeamTrend.triggerWithName(name, { ...query, ...ofTeam(viewed) });
  return a.loadCurrentUserActivityTypeTrend.triggerWithName(name, query);
}

interface LeaderboardQuery {
  figure: Figure;
  /** A period of the trend. If the trend is empty, the kind of period, and `isKind` is true. */
  periodCode: Id;
  isKind: boolean;
  /** True if lower values are better. */
  isReversed: boolean;
}

/** Returns the request for the leaderboard of one period. */
export function leaderboardRequest(
  { figure, periodCode, isKind, isReversed }: LeaderboardQuery,
  viewed: Viewed,
): ActionRecord {
  const { kind, id } = figure;
  const { userUId, teamUId, ownUId } = viewed;
  const order = isReversed ? { orderType: 'asc', ...(isKind && { partyType: 'GRP' }) } : {};
  if (kind === 'evaluation') {
    return a.loadCurrentUserEvaluationLeaderboard.triggerWithName(name, {
      evaluationUId: id,
      periodCode,
      userUId,
      ...order,
    });
  }
  if (kind === 'score') {
    return a.loadCurrentUserScoreTypeLeaderboard.triggerWithName(name, { scoreTypeId: id, periodCode });
  }
  const query = { activityUId: id, periodCode };
  if (userUId) {
    return a.loadUserActivityTypeLeaderboard.triggerWithName(name, { ...query, userUId, managedPartyUId: ownUId });
  }
  if (teamUId) return a.loadTeamLeaderboard.triggerWithName(name, { ...query, ...ofTeam(viewed) });
  return a.loadCurrentUserActivityTypeLeaderboard.triggerWithName(name, query);
}
