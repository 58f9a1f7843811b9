import { StyleSheet, View } from 'react-native';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import { createLeaderboard } from '#/features/rankings/createLeaderboard';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Text } from '#/ui-kit/base';

const slices = {
  currentInfo: { user: myOrganizationReducer.user, leaderboard: myMechanicReducer.kudosLeaderboard },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** Ranks the users who have received kudos for one title. */
export class KudosLeaderboard extends NativeLoader<ScreenProps<'KudosLeaderboard'>> {
  override readonly store = store;

  override onOpen() {
    void this.store.sendRequest(myOrganizationAction.loadCurrentUser);
    const { reward } = this.props.route.params ?? {};
    if (reward) void this.store.sendRequest(myMechanicAction.loadKudosLeaderboard, reward.RewardUId);
  }

  override renderContent() {
    return <KudosRanking />;
  }
}

const Ranking = createLeaderboard<State>('currentInfo');

function KudosRanking() {
  return (
    <View style={styles.screen}>
      <Text text="kudos_all_time" color="SecondaryTextColor" align="center" style={styles.time} />
      <Ranking />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 }, time: { marginTop: 12 } });
