import type { StateOf } from '#/data/core';
import { clearingRecords, onSet, onSuccess } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';

const { loadGoodsStore, loadStoreGroups, setActiveGoodsGroupId } = myMechanicAction;

/** The values that all markets share: groups, the goods of the active group, and the user's balances. */
export const marketSlices = {
  goodsGroups: myMechanicReducer.goodsGroups,
  activeGoodsGroupId: myMechanicReducer.activeGoodsGroupId,
  goods: myMechanicReducer.storeGoods,
  remainingScores: myMechanicReducer.remainingUserBalanceInfos,
};
export type MarketState = StateOf<{ currentInfo: typeof marketSlices }>;

export const marketEpics = [
  // `loadStoreGroups` sets the first group as the active one, which then loads its goods.
  onSet(setActiveGoodsGroupId, (groupId) => loadGoodsStore.trigger({ groupId, PageNumber: 1 })),
  onSuccess(loadStoreGroups, (groups, { meta }) =>
    groups?.length ? null : clearingRecords([loadGoodsStore], meta.name ?? ''),
  ),
];
