import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { myCommonAction, myCommonReducer } from '#/data/common';
import { clearingRecords, createScreenStore, NativeLoader, onSet, type StateOf, useScreenStore } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { RewardDefinition } from '#/data/records';
import { managerChoice } from '#/shell/manager/managerChoice';
import { Text } from '#/ui-kit/base';
import { emptyShelf } from '#/ui-kit/animations/emptyShelf';
import { type AlertOptions, showCard } from '#/ui-kit/dialog';
import { navigate } from '#/ui-kit/navigation';
import { EmptyPicture } from '#/ui-kit/pictures';
import { RxdErrorMessage, t, useLanguage } from '#/ui-kit/texts';
import { tenant } from '#/ui-kit/theme';
import { useIsShortScreen } from '#/ui-kit/useIsShortScreen';
import { createRemainingScores } from '#/ui-kit/values/ScoreList';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createGoodsGroupList } from '../groupMenus';
import { TypeTabs, voucherType } from '../TypeTabs';
import { GoodsDetail } from './GoodsDetail';
import { createMarketList } from './MarketList';
import { marketSlices, marketEpics } from './marketStore';
import { MarketTile } from './MarketTile';
import { buy } from './purchase';
import { PurchasesPill } from './PurchasesPill';

const { loadStoreGroups, loadGoodsStore, setActiveGoodsGroupId, setActiveRewardUType } = myMechanicAction;

const slices = {
  currentInfo: {
    ...marketSlices,
    activeRewardUType: myMechanicReducer.activeRewardUType,
    channels: myCommonReducer.channels,
  },
};
type State = StateOf<typeof slices>;

function openPurchases() {
  // The purchases are the user's own, but `Goods` shows those of the member that a manager views.
  managerChoice.clear();
  navigate('Goods', { isGood: true });
}

function successAlert(): AlertOptions {
  const alertOptions = { title: 'dialog_success', icon: 'success' } as const;
  if (tenant.approvesPurchases) {
    return {
      ...alertOptions,
      text: { literal: `${t('external_market_approve_1')}\n${t('external_market_approve_2')}` },
    };
  }
  const secondButton = { text: 'purchase_rewards', onPress: openPurchases } as const;
  return { ...alertOptions, text: 'dialog_purchase_success', secondButton };
}

function refusalText(code: string): string {
  if (code === '4001') return t('dialog_purchase_not_enough_balance');
  return code === '4002' ? t('no_stock') : RxdErrorMessage(code);
}

const store = createScreenStore(slices, [
  // Clear the goods of the other type, which must not show under this tab while its groups are loading.
  onSet(setActiveRewardUType, (types) => [
    ...clearingRecords([loadGoodsStore, loadStoreGroups], 'currentInfo'),
    loadStoreGroups.trigger({ RewardUTypes: types ?? undefined }),
  ]),
  ...marketEpics,
]);

/** A market for vouchers. Some tenants sell their own goods on a second tab. */
export class ExternalMarket extends NativeLoader {
  override readonly store = store;

  override onOpen() {
    const { activeRewardUType, goodsGroups } = this.store.getState().currentInfo;
    const first = activeRewardUType === voucherType && goodsGroups?.[0];
    if (first) this.store.set(setActiveGoodsGroupId, first.RewardGroupId);
    else this.store.set(setActiveRewardUType, voucherType);
    void this.store.sendRequest(myCommonAction.loadCurrentUserChannels, 'PUANHARCA');
  }

  override onFocus() {
    void this.store.sendRequest(myMechanicAction.loadCurrentRemainingUserBalanceInfos);
  }

  override renderContent() {
    return <MarketContent />;
  }
}

const Balances = createRemainingScores<State>('currentInfo');
const GroupMenu = createGoodsGroupList<State>('currentInfo');
const Goods = createMarketList<State>('currentInfo', [loadStoreGroups]);
const PurchaseLoader = createLoader<State>('currentInfo', [myMechanicAction.savePurchaseGoods]);

function MarketContent() {
  const types = useSelector(({ currentInfo }: State) => currentInfo.activeRewardUType);
  const hasChannels = useSelector(({ currentInfo }: State) => !!currentInfo.channels?.length);
  const screenStore = useScreenStore<State>();
  const isShortScreen = useIsShortScreen();
  useLanguage();

  const open = (reward: RewardDefinition) => {
    const purchase = () =>
      buy(screenStore.in('currentInfo'), reward.RewardUId, { success: successAlert(), refusalText });
    showCard(reward.Name, <GoodsDetail reward={reward} purchase={purchase} />);
  };
  const areVouchers = types === voucherType;
  const head = (
    <>
      <Balances containerStyle={styles.balances} scoreStyle={styles.balance} scoreTextStyle={styles.bold} />
      <TypeTabs
        active={types}
        ownGoods="BDG,GDS"
        onSelect={(chosen) => screenStore.set(setActiveRewardUType, chosen)}
      />
      {areVouchers && <HelpLine />}
      <GroupMenu showSingleItem placeholderText="Market Grubu" containerStyle={styles.menu} />
    </>
  );
  return (
    <View style={styles.screen}>
      {!isShortScreen && head}
      <Goods
        header={isShortScreen ? <View style={styles.head}>{head}</View> : null}
        columnCount={2}
        renderReward={(reward) => <MarketTile reward={reward} onPress={open} />}
        emptyStateProps={
          areVouchers && hasChannels
            ? {
                lottie: emptyShelf,
                imageStyle: { width: 150, height: 150 },
                title: null,
                description: t('external_market_empty_state_description'),
              }
            : {
                svg: <EmptyPicture name="market" />,
                title: t('market_empty_state_title'),
                description: t('market_empty_state_description'),
              }
        }
      />
      <PurchaseLoader />
      <PurchasesPill onPress={openPurchases} />
    </View>
  );
}

function HelpLine() {
  const link = { role: 'link', weight: '700', color: 'PrimaryColor' } as const;
  return (
    <Text size="SmallSize" align="center" style={styles.help}>
      Satın alma ile ilgili S.S.S. için{' '}
      <Text {...link} onPress={() => navigate('Help', { hashtag: 'Market' })}>
        buraya tıklayabilir
      </Text>{' '}
      veya problemleriniz için geri bildirim{' '}
      <Text {...link} onPress={() => navigate('Feedback', { categoryId: '5' })}>
        gönderebilirsiniz
      </Text>
      .
    </Text>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  // Undoes the padding of the list that it scrolls with.
  head: { marginHorizontal: -12 },
  balances: { paddingHorizontal: 14, paddingTop: 8 },
  balance: { margin: 2, paddingHorizontal: 6, borderWidth: 1, borderColor: '#F4F4F5', borderRadius: 8 },
  bold: { fontWeight: '700' },
  help: { marginHorizontal: 18, marginVertical: 4 },
  menu: { marginHorizontal: 16 },
});
