import type { ActionRecord } from '#/data/core';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Id } from '#/data/records';
import type { ShownIds } from '#/shell/manager/shown';
import type { Figure } from './figure';

/** Whose figures are shown. */
export interface Viewed extends ShownIds {
  /** The signed-in person, who asks. */
  ownUId: string | undefined;
  /** Of a team, its leader counts. */
  byLeaders: boolean;
}

const meta = (topic: string, ...subject: unknown[]) => ({ name: 'currentInfo', topic, for: JSON.stringify(subject) });
const ofTeam = ({ teamUId, byLeaders }: Viewed) => ({ teamUId, justTeamLeader: byLeaders });
const topActivityCount = 3;

/** How a figure has developed over the last periods of a kind. */
export function trendRequest({ kind, id }: Figure, periodCode: Id, viewed: Viewed): ActionRecord {
  const about = meta('trend', kind, id, periodCode, viewed.userUId, viewed.teamUId);
  const { userUId, teamUId } = viewed;
  if (kind === 'evaluation') {
    const query = { evaluationUId: id, periodCode };
    return userUId
      ? a.loadUserEvaluationTrend.trigger({ ...query, userUId }, about)
      : a.loadCurrentUserEvaluationTrend.trigger(query, about);
  }
  if (kind === 'score') {
    const query = { scoreTypeId: id, periodCode };
    return userUId
      ? a.loadUserScoreTypeTrend.trigger({ ...query, userUId }, about)
      : a.loadCurrentUserScoreTypeTrend.trigger(query, about);
  }
  const query = { activityUId: id, periodCode, topActivityCount };
  if (userUId) return a.loadUserActivityTypeTrend.trigger({ ...query, userUId }, about);
  if (teamUId) return a.loadManagerActivityTeamTrend.trigger({ ...query, ...ofTeam(viewed) }, about);
  return a.loadCurrentUserActivityTypeTrend.trigger(query, about);
}

interface Ranked {
  figure: Figure;
  /** A period of the trend, or the kind of periods where the trend has none. */
  periodCode: Id;
  isKind: boolean;
  /** The fewest are the best. */
  isReversed: boolean;
}

/** Who has done how well in one period. */
export function leaderboardRequest({ figure, periodCode, isKind, isReversed }: Ranked, viewed: Viewed): ActionRecord {
  const { kind, id } = figure;
  const about = meta('leaderboard', kind, id, periodCode, viewed.userUId, viewed.teamUId);
  const { userUId, teamUId, ownUId } = viewed;
  const order = isReversed ? { orderType: 'asc', ...(isKind && { partyType: 'GRP' }) } : {};
  if (kind === 'evaluation') {
    return a.loadCurrentUserEvaluationLeaderboard.trigger({ evaluationUId: id, periodCode, userUId, ...order }, about);
  }
  if (kind === 'score') return a.loadCurrentUserScoreTypeLeaderboard.trigger({ scoreTypeId: id, periodCode }, about);
  const query = { activityUId: id, periodCode };
  if (userUId) {
    return a.loadUserActivityTypeLeaderboard.trigger({ ...query, userUId, managedPartyUId: ownUId }, about);
  }
  if (teamUId) return a.loadTeamLeaderboard.trigger({ ...query, ...ofTeam(viewed) }, about);
  return a.loadCurrentUserActivityTypeLeaderboard.trigger(query, about);
}
