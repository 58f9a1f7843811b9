import { type ActionRecord, byOrdinal, on, onSuccess, type EpicApi, reducer } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { RewardGroup } from '#/data/records';
import { managerSlices } from '#/shell/manager/viewedParty';

const { loadBadgeGroups, setActiveBadgeGroupId } = myMechanicAction;

export function sortByOrdinal<T extends { Ordinal?: number }>(
  _before: T[] | null,
  { payload }: ActionRecord<T[]>,
): T[] | null {
  return payload ? [...payload].sort(byOrdinal) : null;
}

/** The values that all badge screens share. */
export const badgeSlices = {
  ...managerSlices,
  // Sorted in the store, so that the menu and `selectFirstGroup` agree on the first group.
  badgeGroups: reducer<RewardGroup[] | null>(null, on(sortByOrdinal<RewardGroup>, loadBadgeGroups)),
  activeBadgeGroupId: myMechanicReducer.activeBadgeGroupId,
};

interface GroupState {
  currentInfo: { badgeGroups: RewardGroup[] | null };
}

/** Selects the first group in which the user has badges, or the very first one. */
export const selectFirstGroup = onSuccess(loadBadgeGroups, (_groups, { state }: EpicApi<GroupState>) => {
  const groups = state.currentInfo.badgeGroups;
  const first = groups?.find(({ ChildrenInfo }) => (ChildrenInfo?.RewardCount ?? 0) > 0) ?? groups?.[0];
  return first && setActiveBadgeGroupId.trigger(first.RewardGroupId);
});
