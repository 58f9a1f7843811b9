import { useStore } from 'react-redux';
import {
  hasActionStatuses,
  onDone,
  onRefused,
  onUnknown,
  plainNumber,
  type Run,
  type ScreenStore,
} from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { RewardCost, RewardDefinition, ValueInfo } from '#/data/records';
import { tellUnknown } from '#/ui-kit/dialog';
import type { MarketState } from './marketStore';

const { savePurchaseGoods, loadGoodsStore } = myMechanicAction;

/**
 * Offers a reward once: a second press while the dialog closes buys nothing, nor does any while another purchase is
 * on its way.
 */
export function useOffer(): (rewardUId: string) => () => void {
  const store = useStore() as ScreenStore<MarketState>;
  return (rewardUId) => {
    let isTaken = false;
    return () => {
      const { actionStatuses } = store.getState().currentInfo;
      if (isTaken || hasActionStatuses(actionStatuses, [savePurchaseGoods])) return;
      isTaken = true;
      void store.ask(savePurchaseGoods, rewardUId);
    };
  };
}

interface Outcomes {
  tellBought: () => void;
  tellRefused: (code: string) => void;
}

/** What follows a purchase, however it ended. */
export function purchaseSteps({ tellBought, tellRefused }: Outcomes) {
  /** How many are left. Whoever has scrolled on keeps their place. */
  const reload = ({ state }: Run<MarketState>) => {
    const { goods, activeGoodsGroupId: groupId } = state.currentInfo;
    return Number(goods?.PageNumber) === 1 ? loadGoodsStore.trigger({ groupId, PageNumber: 1 }) : null;
  };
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
