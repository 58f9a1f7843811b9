import type { ScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { RewardGroup } from '#/data/records';

type GroupRequest = (typeof myMechanicAction)['loadGoodsGroups' | 'loadStoreGroups'];

/**
 * Whoever opens the page again begins with its first group, too. Once the groups are there, only the store asks for them
 * again: an answer to the page would lead back to the first one, whatever somebody has chosen by then.
 */
export function openFirstGroup(
  { sendRequest, getState, set }: ScreenStore<{ currentInfo: { goodsGroups: RewardGroup[] | null } }>,
  request: GroupRequest,
): void {
  const first = getState().currentInfo.goodsGroups?.[0];
  if (first) set(myMechanicAction.setActiveGoodsGroupId, first.RewardGroupId);
  else void sendRequest(request);
}
