import { tokenClaims } from '#/data/core';
import type { Mission, PagedResult } from '#/data/records';
import { syncStore } from '#/platform/syncStore';
import { shownMissions } from '#/features/missions/list/missionList';
import { viewedKindOf } from '#/shell/manager/viewedParty';
import { systemConst } from '#/shell/systemConst';
import type { State } from './businessGoalsStore';

export interface Goals {
  missions?: Mission[];
  pageInfo?: PagedResult<Mission> | null;
}

/**
 * Returns the owner of the shown goals, or null if they must not be kept: those of a viewed party, and those seen while
 * impersonating. The owner includes the app, since a user has other goals in each app.
 */
export function ownerOfGoals({ userInfo, ...info }: State['currentInfo']): string | null {
  const isOwn = !!userInfo && !userInfo.IsImpersonating && !viewedKindOf(info);
  return isOwn ? `${userInfo.PartyUId}/${tokenClaims()?.app_id}` : null;
}

/** Stores the goals on the device for the next visit. */
export function keepGoals(currentInfo: State['currentInfo']): void {
  const owner = ownerOfGoals(currentInfo);
  if (!owner || !currentInfo.userMissions) return;
  const { missions, pageInfo } = shownMissions(currentInfo);
  syncStore.set(systemConst.businessgoals, JSON.stringify({ ...pageInfo, Data: [] }));
  syncStore.set(systemConst.businessgoalsmission, JSON.stringify(missions));
  syncStore.set(systemConst.businessgoalsowner, owner);
}

export function readKeptGoals(owner: string): Goals {
  if (syncStore.getString(systemConst.businessgoalsowner) !== owner) return {};
  const read = <T>(key: string) => JSON.parse(syncStore.getString(key) ?? 'null') as T | null;
  try {
    const missions = read<Mission[]>(systemConst.businessgoalsmission);
    return missions?.length ? { missions, pageInfo: read<PagedResult<Mission>>(systemConst.businessgoals) } : {};
  } catch {
    // Ignore damaged data.
    return {};
  }
}
