import { type ActionRecord, byOrdinal, on, onSuccess, type EpicApi, slice } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { RewardGroup } from '#/data/records';
import { managerSlices } from '#/shell/manager/viewedParty';

const { loadBadgeGroups, setActiveBadgeGroupId } = myMechanicAction;

export function inOrder<T extends { Ordinal?: number }>(
  _before: T[] | null,
  { payload }: ActionRecord<T[]>,
): T[] | null {
  return payload ? [...payload].sort(byOrdinal) : null;
}

/** What every page with badges holds. */
export const badgeSlices = {
  ...managerSlices,
  // Sorted where they are kept, so that the menu and the group that opens first agree.
  badgeGroups: slice<RewardGroup[] | null>(null, on(inOrder<RewardGroup>, loadBadgeGroups)),
  activeBadgeGroupId: myMechanicReducer.activeBadgeGroupId,
};

interface GroupState {
  currentInfo: { badgeGroups: RewardGroup[] | null };
}

/** Whoever has badges doesn't begin with an empty group. */
export const openFirstGroup = onSuccess(loadBadgeGroups, (_groups, { state, meta }: EpicApi<GroupState>) => {
  const groups = state.currentInfo.badgeGroups;
  const first = groups?.find(({ ChildrenInfo }) => (ChildrenInfo?.RewardCount ?? 0) > 0) ?? groups?.[0];
  return first && setActiveBadgeGroupId.trigger(first.RewardGroupId, meta);
});
