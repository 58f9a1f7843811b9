import type { StateOf } from '#/data/core';
import { clearingRecords, onSet, onSuccess } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';

const { loadGoodsStore, loadStoreGroups, setActiveGoodsGroupId } = myMechanicAction;

/** What every market holds: its groups, the goods of the chosen one, and what somebody can pay with. */
export const marketSlices = {
  goodsGroups: myMechanicReducer.goodsGroups,
  activeGoodsGroupId: myMechanicReducer.activeGoodsGroupId,
  goods: myMechanicReducer.storeGoods,
  remainingScores: myMechanicReducer.remainingUserBalanceInfos,
};
export type MarketState = StateOf<{ currentInfo: typeof marketSlices }>;

export const openingGroups = [
  // The first group opens by itself.
  onSet(setActiveGoodsGroupId, (groupId) => loadGoodsStore.trigger({ groupId, PageNumber: 1 })),
  onSuccess(loadStoreGroups, (groups, { meta }) =>
    groups?.length ? null : clearingRecords([loadGoodsStore], meta.name ?? ''),
  ),
];
