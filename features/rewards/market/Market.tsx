import { StyleSheet, View } from 'react-native';
import { createScreenStore, NativeLoader, type StateOf, useScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { RewardDefinition } from '#/data/records';
import { emptyShelf } from '#/ui-kit/animations/emptyShelf';
import { gift } from '#/ui-kit/animations/gift';
import { pictureAddress } from '#/ui-kit/base';
import { show } from '#/ui-kit/dialog';
import { plainTextOf } from '#/ui-kit/html/plainTextOf';
import { EmptyPicture } from '#/ui-kit/pictures';
import { RxdErrorMessage, t, useLanguage } from '#/ui-kit/texts';
import { tenant, useTenant } from '#/ui-kit/theme';
import { createRemainingScores } from '#/ui-kit/values/ScoreList';
import type { IEmptyStateProps } from '#/ui-kit/widgets/EmptyState';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createGoodsGroupList, createGoodsSecondaryGroupList } from '../groupMenus';
import { selectFirstGroup } from '../selectFirstGroup';
import { Reward } from '../Reward';
import { createMarketList } from './MarketList';
import { marketSlices, marketEpics } from './marketStore';
import { buy, priceOf } from './purchase';

const slices = { currentInfo: marketSlices };
type State = StateOf<typeof slices>;

const store = createScreenStore(slices, marketEpics);

/** Sells the tenant's rewards for points. */
export class Market extends NativeLoader {
  override readonly store = store;

  override onOpen() {
    selectFirstGroup(this.store, myMechanicAction.loadStoreGroups);
  }

  override onFocus() {
    void this.store.sendRequest(myMechanicAction.loadCurrentRemainingUserBalanceInfos);
  }

  override renderContent() {
    return <MarketContent />;
  }
}

const Balances = createRemainingScores<State>('currentInfo');
const GroupDropDown = createGoodsGroupList<State>('currentInfo');
const GroupTabs = createGoodsSecondaryGroupList<State>('currentInfo');
const Goods = createMarketList<State>('currentInfo', [myMechanicAction.loadStoreGroups]);
const PurchaseLoader = createLoader<State>('currentInfo', [myMechanicAction.savePurchaseGoods]);

function MarketContent() {
  const { hasMarketTabs, opensMarketSoon } = useTenant();
  const screenStore = useScreenStore<State>();
  useLanguage();
  return (
    <View style={styles.screen}>
      <Balances containerStyle={styles.balances} scoreTextStyle={styles.bold} />
      {hasMarketTabs ? (
        <GroupTabs itemStyle={styles.tab} singleContainerStyle={styles.menu} />
      ) : (
        <GroupDropDown containerStyle={styles.menu} />
      )}
      <Goods
        renderReward={(reward) => (
          <Reward
            reward={reward}
            onRewardSelect={() =>
              openOffer(reward, () => buy(screenStore.in('currentInfo'), reward.RewardUId, messages))
            }
          />
        )}
        emptyStateProps={emptyMarket(opensMarketSoon)}
      />
      <PurchaseLoader />
    </View>
  );
}

const messages = {
  success: { title: 'dialog_success', text: 'dialog_purchase_success', icon: 'success' },
  refusalText: (code: string) => (code === '4001' ? t(tenant.lowBalanceText) : RxdErrorMessage(code)),
} as const;

function openOffer(reward: RewardDefinition, buy: () => unknown) {
  const { RewardUId, ImageUrl, RemainingStock, RewardCosts } = reward;
  const description = plainTextOf(reward.Description);
  const isShort = (RemainingStock ?? 0) > 0;
  show({
    title: reward.Name,
    text: isShort ? `${description}\nStokta yalnızca ${RemainingStock} adet kalmıştır.` : description,
    buttons: {
      positiveButton: {
        text: t('dialog_purchase_upper'),
        accessibilityLabel: 'savePurchaseGoods',
        eventParams: { rewardUId: RewardUId },
        onPress: buy,
      },
      negativeButton: { text: t('dialog_close_upper') },
    },
    reward: {
      picture: ImageUrl && pictureAddress(ImageUrl),
      valuesTitle: RewardCosts?.length ? t('dialog_purchase_scores') : undefined,
      values: priceOf(RewardCosts),
    },
  });
}

const animations = { emptyShelf, gift };

function emptyMarket(isOpeningSoon: boolean): IEmptyStateProps {
  const size = tenant.emptyMarket === 'gift' ? 300 : 150;
  return {
    lottie: tenant.emptyMarket ? animations[tenant.emptyMarket] : undefined,
    imageStyle: { width: size, height: size, marginBottom: 12 },
    svg: <EmptyPicture name="market" />,
    title: isOpeningSoon ? 'The market will be opening soon!' : t('market_empty_state_title'),
    description: isOpeningSoon
      ? 'Stay tuned for many items you can buy with your Hollis Coins!'
      : t('market_empty_state_description'),
  };
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  balances: { paddingHorizontal: 16, paddingTop: 8 },
  bold: { fontWeight: '700' },
  menu: { marginHorizontal: 16 },
  tab: { minWidth: 120 },
});
