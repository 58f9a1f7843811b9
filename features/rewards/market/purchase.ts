import { onDone, onRefused, onUnknown, plainNumber, type Run, usePageStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { RewardCost, RewardDefinition, ValueInfo } from '#/data/records';
import { tellUnknown } from '#/ui-kit/dialog';
import type { MarketState } from './marketStore';

const { savePurchaseGoods, loadGoodsStore } = myMechanicAction;

/** Offers a reward once: a second press while the dialog closes buys nothing. */
export function useOffer(): (rewardUId: string) => () => void {
  const { ask } = usePageStore();
  return (rewardUId) => {
    let isTaken = false;
    return () => {
      if (!isTaken) void ask(savePurchaseGoods, rewardUId);
      isTaken = true;
    };
  };
}

interface Outcomes {
  tellBought: () => void;
  tellRefused: (code: string) => void;
}

/** What follows a purchase, however it ended. */
export function purchaseSteps({ tellBought, tellRefused }: Outcomes) {
  /** How many are left. */
  const reload = ({ state }: Run<MarketState>) =>
    loadGoodsStore.trigger({ groupId: state.currentInfo.activeGoodsGroupId, PageNumber: 1 });
  // Also after a refusal: somebody else may have got the last one.
  return [
    onDone(savePurchaseGoods, (_result, run: Run<MarketState>) => {
      tellBought();
      return reload(run);
    }),
    onRefused(savePurchaseGoods, ({ ErrorCode }, run: Run<MarketState>) => {
      tellRefused(String(ErrorCode));
      return reload(run);
    }),
    onUnknown(savePurchaseGoods, (run: Run<MarketState>) => {
      tellUnknown({ text: 'purchase_unknown' });
      return reload(run);
    }),
  ];
}

/** A price as dialogs and tiles show it. */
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

/** What a reward is worth in lira; ten points make one. */
export function worthOf({ RewardCosts }: RewardDefinition): string {
  const points = RewardCosts?.[0]?.Score;
  return points === undefined ? '-' : plainNumber(points / 10);
}
