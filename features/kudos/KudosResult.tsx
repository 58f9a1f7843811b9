import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { createScreenStore, NativeLoader, type ScreenStore, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicConst, myMechanicReducer } from '#/data/mechanic';
import { serverNow } from '#/platform/serverClock';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { dateText } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createKudosPodium } from './KudosPodium';
import { createGivenKudos, createReceivedKudos } from './ReceivedKudos';
import type { KudosTitleParams } from './routes';

const { loadCurrentUserLastKudos, loadKudosPerformance, loadUserLastKudos } = myMechanicAction;

const slices = {
  currentInfo: {
    userKudosRewards: myMechanicReducer.kudosUsersLast,
    allKudosRewards: myMechanicReducer.kudosAllUsersLast,
    kudosPerformance: myMechanicReducer.kudosPerformance,
  },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

const periodFormat = 'YYYY-MM-DDTHH:mm:ss';

/** Who has been praised with one title. */
export class KudosResult extends NativeLoader<ScreenProps<'KudosResult'>> {
  override readonly store = store;

  override componentDidMount() {
    super.componentDidMount();
    // Nothing of another title may show.
    this.store.reset();
    const RewardUId = this.props.route.params?.reward?.RewardUId;
    if (!RewardUId) return;
    const PeriodValue = dateText(new Date(serverNow()).toISOString(), periodFormat);
    this.store.dispatch(loadKudosPerformance.triggerWithName('currentInfo', { PeriodValue, RewardUId }));
    this.store.dispatch(loadCurrentUserLastKudos.triggerWithName('currentInfo', { RewardUId, PageNumber: 1 }));
    this.store.dispatch(loadUserLastKudos.triggerWithName('currentInfo', { RewardUId }));
  }

  override renderContent() {
    return <Results reward={this.props.route.params?.reward} />;
  }
}

const Podium = createKudosPodium<State>('currentInfo', [myMechanicConst.LoadKudosPerformance]);
const Received = createReceivedKudos<State>('currentInfo', [myMechanicConst.LoadCurrentUserLastKudos]);
const Given = createGivenKudos<State>('currentInfo', [myMechanicConst.LoadUserLastKudos]);
const ResultLoader = createLoader<State>('currentInfo', [
  myMechanicConst.LoadKudosPerformance,
  myMechanicConst.LoadUserLastKudos,
  myMechanicConst.LoadCurrentUserLastKudos,
]);

const tabs = [
  { value: 0, title: 'Aldıklarım' },
  { value: 1, title: 'Genel' },
];

function Results({ reward }: KudosTitleParams) {
  const { Colors } = useTheme();
  const { dispatch } = useStore() as ScreenStore;
  const [tab, setTab] = useState(0);
  const hasRows = useSelector(({ currentInfo }: State) => !!currentInfo.userKudosRewards);
  const choose = ({ value }: { value: number }) => {
    setTab(value);
    if (!reward) return;
    const load = value === 0 ? loadCurrentUserLastKudos : loadUserLastKudos;
    dispatch(load.triggerWithName('currentInfo', { RewardUId: reward.RewardUId, PageNumber: 1 }));
  };
  const List = tab === 0 ? Received : Given;
  return (
    <View style={[styles.page, { backgroundColor: Colors.DefaultPageBackground }]}>
      <Podium reward={reward} />
      <SecondaryMenu items={tabs} activeItemValue={tab} onItemSelected={choose} singleContainerStyle={styles.tabs} />
      <List rewardUId={reward?.RewardUId} />
      {hasRows && <ResultLoader />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  tabs: { marginHorizontal: 16 },
});
