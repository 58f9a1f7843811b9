import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { createScreenStore, NativeLoader, type StateOf, useScreenStore } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { serverNow } from '#/platform/serverClock';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { notificationsArrived } from '#/shell/shellEvents';
import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { dateText } from '#/ui-kit/texts';
import { createKudosPodium } from './KudosPodium';
import { createKudosOfAll, createReceivedKudos } from './ReceivedKudos';
import type { KudosTitleParams } from './routes';

const {
  loadKudosPerformance,
  loadCurrentUserLastKudos: loadReceivedKudos,
  // Despite its name, this loads the kudos of all users.
  loadUserLastKudos: loadKudosOfAll,
} = myMechanicAction;

const slices = {
  currentInfo: {
    userKudosRewards: myMechanicReducer.kudosUsersLast,
    allKudosRewards: myMechanicReducer.kudosAllUsersLast,
    kudosPerformance: myMechanicReducer.kudosPerformance,
  },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/**
 * Any time in the period will do. Midnight keeps the payload the same all day, so the old podium stays visible during a
 * refetch.
 */
const today = () => dateText(new Date(serverNow()).toISOString(), 'YYYY-MM-DDT00:00:00');

/** The kudos that users have received for one title, which is a reward in the data. */
export class KudosResult extends NativeLoader<ScreenProps<'KudosResult'>> {
  override readonly store = store;

  /** Never show the kudos of another title. */
  protected override readonly startsEmpty = true;

  override componentDidMount() {
    super.componentDidMount();
    // The notification may be about new kudos.
    this.cleanups.push(notificationsArrived.listen(() => this.onOpen()));
  }

  override onOpen() {
    const RewardUId = this.props.route.params?.reward?.RewardUId;
    if (!RewardUId) return;
    void this.store.sendRequest(loadReceivedKudos, { RewardUId });
    void this.store.sendRequest(loadKudosOfAll, { RewardUId });
  }

  // A new month may have begun.
  override onFocus() {
    const RewardUId = this.props.route.params?.reward?.RewardUId;
    if (RewardUId) void this.store.sendRequest(loadKudosPerformance, { PeriodValue: today(), RewardUId });
  }

  override renderContent() {
    return <Results reward={this.props.route.params?.reward} />;
  }
}

const Podium = createKudosPodium<State>('currentInfo');
const Received = createReceivedKudos<State>('currentInfo');
const KudosOfAll = createKudosOfAll<State>('currentInfo');

const tabs = [
  { value: 0, title: 'Aldıklarım' },
  { value: 1, title: 'Genel' },
];

function Results({ reward }: KudosTitleParams) {
  const { sendRequest } = useScreenStore();
  const [tab, setTab] = useState(0);
  const choose = (value: number) => {
    setTab(value);
    // Other users may have sent kudos since the screen was opened.
    if (reward) {
      void sendRequest(value === 0 ? loadReceivedKudos : loadKudosOfAll, { RewardUId: reward.RewardUId });
    }
  };
  const List = tab === 0 ? Received : KudosOfAll;
  return (
    <View style={styles.screen}>
      <List
        header={
          <>
            <Podium reward={reward} />
            <SecondaryMenu items={tabs} activeItemValue={tab} onItemSelected={({ value }) => choose(value)} />
          </>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
