import type { Mission, PagedResult } from '#/data/records';
import { syncStore } from '#/platform/syncStore';
import { shownMissions } from '#/features/missions/list/missionList';
import { systemConst } from '#/shell/systemConst';
import type { State } from './businessGoalsStore';

export interface Goals {
  missions?: Mission[];
  pageInfo?: PagedResult<Mission> | null;
}

/** Only people's own goals are kept: no team's, no member's, and none seen while acting as somebody else. */
export function areOwnGoals({ userInfo, activeTeamUId, activeUserUId }: State['currentInfo']): boolean {
  return !!userInfo && !userInfo.IsImpersonating && !activeTeamUId && !activeUserUId;
}

/** Leaves the goals on the device, for the next visit to start with. */
export function keepGoals(currentInfo: State['currentInfo']): void {
  if (!areOwnGoals(currentInfo)) return;
  const { missions, pageInfo } = shownMissions(currentInfo);
  syncStore.set(systemConst.businessgoals, JSON.stringify(pageInfo));
  syncStore.set(systemConst.businessgoalsmission, JSON.stringify(missions));
}

export function readKeptGoals(): Goals {
  const read = <T>(key: string) => JSON.parse(syncStore.getString(key) ?? 'null') as T | null;
  try {
    const pageInfo = read<PagedResult<Mission>>(systemConst.businessgoals);
    return pageInfo ? { pageInfo, missions: read<Mission[]>(systemConst.businessgoalsmission) ?? [] } : {};
  } catch {
    // An unreadable text is as good as none.
    return {};
  }
}
