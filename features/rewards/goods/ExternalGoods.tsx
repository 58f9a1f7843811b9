import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider, useSelector } from 'react-redux';
import { myCommonAction, myCommonReducer } from '#/data/common';
import {
  type SliceApi,
  clearingRecords,
  createScreenStore,
  NativeLoader,
  onAnySet,
  onSet,
  type EpicApi,
  reducer,
  type StateOf,
  useScreenStore,
} from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { Id, UserReward } from '#/data/records';
import { useFontScale, useScreenSize } from '#/platform/screen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { EmptyPicture } from '#/ui-kit/pictures';
import { dateText, t, useLanguage } from '#/ui-kit/texts';
import { tenant } from '#/ui-kit/theme';
import { createRemainingScores } from '#/ui-kit/values/ScoreList';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createGoodsGroupList } from '../groupMenus';
import { createGoodsListWithPaged } from '../rewardLists';
import { TypeTabs, voucherType } from '../TypeTabs';
import { GoodsCard } from './GoodsCard';
import { openItems } from './openItems';
import { openVoucher } from './openVoucher';
import { similarItemsQuery, changeUsage, openOwnItems, type Query, usageRequest } from './ownGoods';

const { setActiveRewardGroupId, setActiveGoodsGroupId, setActiveUserGoodsStatus, setActiveRewardUType } =
  myMechanicAction;
const { loadRewardGroups, loadCurrentUserRewards, useRequestUserReward, changeUserRewardRequest } = myMechanicAction;

const slices = {
  currentInfo: {
    goodsGroups: myMechanicReducer.rewardGroups,
    activeGoodsGroupId: reducer<Id | null>(null, setActiveRewardGroupId, setActiveGoodsGroupId),
    activeGoodsStatus: myMechanicReducer.activeGoodsStatus,
    activeRewardUType: myMechanicReducer.activeRewardUType,
    userGoods: myMechanicReducer.userRewards,
    remainingScores: myMechanicReducer.remainingUserBalanceInfos,
    channels: myCommonReducer.channels,
    user: myOrganizationReducer.user,
  },
};
type State = StateOf<typeof slices>;

function loadGoods({ state }: EpicApi<State>) {
  const { activeGoodsGroupId: GroupId, activeGoodsStatus, activeRewardUType } = state.currentInfo;
  if (!GroupId) return null;
  return loadCurrentUserRewards.trigger({
    GroupId,
    Status: activeGoodsStatus ?? undefined,
    RewardUType: activeRewardUType ?? undefined,
  });
}

const appearance = {
  boughtTitle: 'Satın Alma Tarihi',
  lastDayTitle: 'Son Kullanma Tarihi',
  imageSize: 150,
  textHeight: 300,
};

const store = createScreenStore(slices, [
  // Clear the goods of the other type, which must not show under this tab while its groups are loading.
  onSet(setActiveRewardUType, (type) => [
    setActiveGoodsGroupId.trigger(null),
    ...clearingRecords([loadCurrentUserRewards, loadRewardGroups], 'currentInfo'),
    loadRewardGroups.trigger({ RewardUType: type ?? undefined }),
  ]),
  onAnySet([setActiveRewardGroupId, setActiveGoodsGroupId, setActiveUserGoodsStatus], loadGoods),
]);

/** Shown if the code can't open after the use, because the user has left the screen or the request has failed. */
const usedAlert = {
  title: 'dialog_success',
  text: 'goods_used_without_code',
  icon: 'success',
} as const;

/** Opens the user's items of one kind, starting with the one that has just been used (`usedId`). */
function open(api: SliceApi<State>, query: Query, usedId?: Id): Promise<void> {
  const requestUse = async (usage: ReturnType<typeof usageRequest>) => {
    if (!(await changeUsage(api, useRequestUserReward, usage))) return;
    // The used item may be far down the list, so load all of them.
    await open(api, { RewardUId: query.RewardUId, PageNumber: 1, PageSize: 1000 }, usage.UserRewardId);
  };
  const showCode = (item: UserReward) => {
    const { UserRewardId, CurrentStatusExplanation: StatusExplanation } = item;
    const usage = { UserRewardId, StatusExplanation };
    openVoucher(item, api.getState().currentInfo, (isUsed) =>
      isUsed ? requestUse(usage) : changeUsage(api, changeUserRewardRequest, { ...usage, Status: 'ERN' }),
    );
  };
  const show = (items: readonly UserReward[]) =>
    openItems(items, appearance, { onUse: (item) => requestUse(usageRequest(item)), onShowCode: showCode }, usedId);
  return openOwnItems(api, query, show, usedId ? usedAlert : undefined);
}

/** The user's vouchers and goods, either the used or the unused ones. */
export class ExternalGoods extends NativeLoader<ScreenProps<'Goods'>> {
  override readonly store = store;

  override onOpen() {
    const { store } = this;
    store.set(setActiveUserGoodsStatus, 'ERN');
    store.set(setActiveRewardUType, voucherType);
    void store.sendRequest(myOrganizationAction.loadCurrentUser);
    void store.sendRequest(myMechanicAction.loadCurrentRemainingUserBalanceInfos);
    if (tenant.ownGoodsTab) void store.sendRequest(myCommonAction.loadCurrentUserChannels, 'PUANHARCA');
  }

  override renderContent() {
    return <GoodsContent navigation={this.props.navigation} />;
  }
}

const Balances = createRemainingScores<State>('currentInfo');
const GroupMenu = createGoodsGroupList<State>('currentInfo');
const GoodsList = createGoodsListWithPaged<State>('currentInfo', [loadRewardGroups]);
const PageLoader = createLoader<State>('currentInfo', [useRequestUserReward, changeUserRewardRequest]);

const statuses = [
  { title: 'Kullanılmamış', value: 'ERN' },
  { title: 'Kullanılmış', value: 'DST' },
];

function GoodsContent({ navigation }: Pick<ScreenProps<'Goods'>, 'navigation'>) {
  const { width } = useScreenSize();
  const boxWidth = width < 375 ? 0 : 100;
  // A large system font would cut off the longer status on most phones.
  const caption = { fontSize: Math.min(13, width / 24 / useFontScale()) };
  const store = useScreenStore<State>();
  const type = useSelector(({ currentInfo }: State) => currentInfo.activeRewardUType);
  const status = useSelector(({ currentInfo }: State) => currentInfo.activeGoodsStatus);
  useLanguage();

  useEffect(() => {
    navigation.setOptions({
      title: t('my_goods'),
      headerRight: () => (
        <Provider store={store}>
          <Balances
            iconSize={14}
            scoreStyle={[styles.balance, { minWidth: boxWidth }]}
            scoreTextStyle={styles.amount}
            iconContainerStyle={styles.icon}
          />
          {/* A margin would leave a fraction of a point too little for the last balance, which would wrap. */}
          <View style={styles.edge} />
        </Provider>
      ),
    });
  }, [navigation, store, boxWidth]);

  return (
    <View style={styles.screen}>
      <TypeTabs active={type} ownGoods="GDS" onSelect={(value) => store.set(setActiveRewardUType, value)} />
      <View style={styles.menus}>
        <View style={styles.menu}>
          <GroupMenu showSingleItem inputStyle={caption} />
        </View>
        <View style={styles.statuses}>
          <PrimaryMenu
            items={statuses}
            inputStyle={caption}
            activeItemValue={status}
            onItemSelected={({ value }) => store.set(setActiveUserGoodsStatus, value)}
          />
        </View>
      </View>
      <GoodsList
        renderReward={(goods) => (
          <GoodsCard
            goods={goods}
            countStyle={styles.count}
            day={dateText(goods.WinTime, 'DD.MM.YYYY')}
            onPress={() => open(store.in('currentInfo'), similarItemsQuery(goods))}
          />
        )}
        columnCount={2}
        emptyStateProps={{
          svg: <EmptyPicture name={type === voucherType ? 'vouchers' : 'market'} />,
          title: t('goods_empty_here'),
          description: null,
        }}
      />
      <PageLoader />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  menus: { flexDirection: 'row', paddingHorizontal: 8 },
  menu: { flex: 1, minWidth: 0 },
  // Wider than the other menu: both statuses start with the same letters, so they must not be cut off.
  statuses: { flex: 1.25, minWidth: 0 },
  edge: { width: 12 },
  balance: {
    flexGrow: 0,
    flexShrink: 0,
    flexBasis: 'auto',
    height: 32,
    gap: 2,
    marginLeft: 4,
    paddingHorizontal: 4,
    borderWidth: 1,
    borderColor: '#F4F4F5',
    borderRadius: 8,
  },
  icon: { width: 20 },
  count: { top: 'auto', bottom: 8 },
  amount: { fontSize: 13, fontWeight: '700' },
});
