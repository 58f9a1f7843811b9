import { type SliceApi, plainNumber } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { RewardCost, RewardDefinition, ValueInfo } from '#/data/records';
import type { AlertOptions } from '#/ui-kit/dialog';
import type { MarketState } from './marketStore';

interface Messages {
  success: AlertOptions;
  refusalText: (code: string) => string;
}

/** Buys a reward and shows an alert with the result. */
export async function buy(
  { sendSilently, sendRequest, getState, screen }: SliceApi<MarketState>,
  rewardUId: string,
  { success, refusalText }: Messages,
): Promise<void> {
  const result = await sendSilently(myMechanicAction.savePurchaseGoods, rewardUId);
  if (result.isSuccess) screen.showAlert(success);
  else if (result.refusal) screen.showError(result, { message: ({ ErrorCode }) => refusalText(String(ErrorCode)) });
  else screen.showAlert({ text: 'purchase_unknown', icon: 'warning' });
  // Updates the stock, also after a refusal: another user may have bought the last one.
  void sendRequest(myMechanicAction.loadGoodsStore, {
    groupId: getState().currentInfo.activeGoodsGroupId,
    PageNumber: 1,
  });
}

/** Returns a price in the form that dialogs and tiles show. */
export function priceOf(costs: readonly RewardCost[] | undefined): ValueInfo[] {
  return (costs ?? []).map(({ RewardCostId, Score, ScoreType }) => ({
    Id: RewardCostId,
    Name: '',
    Abbreviation: ScoreType?.Abbreviation,
    Icon: ScoreType?.Icon,
    ValueInfoType: 'CNT',
    Value: Score,
  }));
}

/** Returns a reward's value in lira. Ten points are worth one lira. */
export function worthOf({ RewardCosts }: RewardDefinition): string {
  const points = RewardCosts?.[0]?.Score;
  return points === undefined ? '-' : plainNumber(points / 10);
}
