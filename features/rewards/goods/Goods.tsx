import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { type SliceApi, createScreenStore, type EpicApi, type StateOf, useScreenStore } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { UserReward } from '#/data/records';
import { ManagerButton } from '#/shell/manager/ManagerButton';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { personScreen, useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { type ViewedKind, managerSlices, onViewedParty } from '#/shell/manager/viewedParty';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createGoodsGroupList } from '../groupMenus';
import { selectFirstGroup } from '../selectFirstGroup';
import { showDetails } from '../Reward';
import { createGoodsList } from '../rewardLists';
import { GoodsCard } from './GoodsCard';
import { openItems } from './openItems';
import { similarItemsQuery, changeUsage, openOwnItems, usageRequest } from './ownGoods';
import { showCode } from './showCode';

const slices = {
  currentInfo: {
    ...managerSlices,
    goodsGroups: myMechanicReducer.goodsGroups,
    activeGoodsGroupId: myMechanicReducer.activeGoodsGroupId,
    userGoods: myMechanicReducer.userGoodsList,
  },
};
type State = StateOf<typeof slices>;

const { loadGoodsGroups, loadCurrentUserGoods, setActiveGoodsGroupId, useRequestUserReward } = myMechanicAction;

const appearance = () => ({
  boughtTitle: t('reward_pruchase_date'),
  lastDayTitle: t('reward_expire_date'),
  imageSize: 120,
});

/** Loads the active group's goods: the user's own, or those of the member that a manager views. */
const loadGoods = onViewedParty(({ userUId, teamUId }, { state }: EpicApi<State>) => {
  const { activeGoodsGroupId: GroupId } = state.currentInfo;
  if (!GroupId || teamUId) return null;
  return loadCurrentUserGoods.trigger({ GroupId, UserUId: userUId ?? undefined });
}, setActiveGoodsGroupId);

const store = createScreenStore(slices, [loadGoods]);

async function requestUse(api: SliceApi, item: UserReward) {
  const alertOptions = { title: 'dialog_warning', icon: 'warning' } as const;
  if (!(await changeUsage(api, useRequestUserReward, usageRequest(item), alertOptions))) return;
  api.screen.showAlert({ title: 'dialog_success', text: 'dialog_use_goods_usage_request_success', icon: 'success' });
}

const open = (api: SliceApi<State>, goods: UserReward) =>
  openOwnItems(api, similarItemsQuery(goods), (items) =>
    openItems(items, appearance(), { onUse: (item) => requestUse(api, item), onShowCode: showCode }),
  );

/** A user's purchases. They can request to use their own, and show its code at a checkout. */
export class Goods extends ManagerScreen<ScreenProps<'Goods'>> {
  override readonly store = store;

  override onOpen() {
    selectFirstGroup(this.store, loadGoodsGroups);
  }

  override managerTitle(chosen: ViewedKind) {
    if (!chosen) return t('my_goods');
    return t(chosen === 'member' ? 'user_goods' : 'goods');
  }

  override renderContent() {
    return (
      <>
        <GoodsContent isGood={!!this.props.route.params?.isGood} />
        <ManagerButton title="Ürünleri" defaultTitle={t('my_goods')} />
      </>
    );
  }
}

const GroupMenu = createGoodsGroupList<State>('currentInfo');
const GoodsList = createGoodsList<State>('currentInfo', [loadGoodsGroups]);
const UsageLoader = createLoader<State>('currentInfo', [useRequestUserReward]);

const GoodsContent = personScreen(PersonGoods, { picture: 'market', text: 'choose_member_goods' });

function PersonGoods({ isGood }: { isGood: boolean }) {
  const screenStore = useScreenStore<State>();
  const isOwn = !useViewedKind();
  const hasChoice = useSelector(({ currentInfo }: State) => (currentInfo.goodsGroups?.length ?? 0) > 1);
  const nothingBought = isOwn ? 'reward_purches_emptystate_title' : 'their_goods_empty';
  useLanguage();

  return (
    <View style={styles.screen}>
      <GroupMenu containerStyle={styles.menu} />
      <GoodsList
        columnCount={2}
        renderReward={(goods) => (
          <GoodsCard
            goods={goods}
            // Only members themselves can use their goods.
            onPress={() =>
              isOwn ? open(screenStore.in('currentInfo'), goods) : showDetails(goods, { showDate: true })
            }
          />
        )}
        emptyStateProps={{
          svg: <EmptyPicture name={isGood ? 'market' : 'medal'} />,
          title: t(isOwn ? 'reward_purchase_goods' : 'goods'),
          // Another group may still contain goods.
          description: t(hasChoice ? 'goods_empty_here' : nothingBought),
        }}
      />
      <UsageLoader />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  // Aligned with the cards below.
  menu: { marginHorizontal: 18 },
});
