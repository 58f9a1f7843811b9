import type { ScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { RewardGroup } from '#/data/records';

type GroupRequest = (typeof myMechanicAction)['loadGoodsGroups' | 'loadStoreGroups'];

/**
 * Selects the first group each time that the screen opens. Loaded groups aren't requested again: the response would
 * select the first one, even if the user has chosen another by then. The store's own refetches don't do that.
 */
export function selectFirstGroup(
  { sendRequest, getState, set }: ScreenStore<{ currentInfo: { goodsGroups: RewardGroup[] | null } }>,
  request: GroupRequest,
): void {
  const first = getState().currentInfo.goodsGroups?.[0];
  if (first) set(myMechanicAction.setActiveGoodsGroupId, first.RewardGroupId);
  else void sendRequest(request);
}
