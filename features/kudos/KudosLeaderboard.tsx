import { StyleSheet, View } from 'react-native';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicConst, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import { createLeaderboard } from '#/features/rankings/createLeaderboard';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { useTheme } from '#/ui-kit/theme';

const slices = {
  currentInfo: { user: myOrganizationReducer.user, leaderboard: myMechanicReducer.kudosLeaderboard },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** Everybody who has been praised with one title. */
export class KudosLeaderboard extends NativeLoader<ScreenProps<'KudosLeaderboard'>> {
  override readonly store = store;

  override componentDidMount() {
    super.componentDidMount();
    this.store.dispatch(myOrganizationAction.loadCurrentUser.triggerWithName('currentInfo'));
    const reward = this.props.route.params?.reward;
    if (reward) {
      this.store.dispatch(myMechanicAction.loadKudosLeaderboard.triggerWithName('currentInfo', reward.RewardUId));
    }
  }

  override renderContent() {
    return <KudosRanking />;
  }
}

const Ranking = createLeaderboard<State>('currentInfo', [myMechanicConst.LoadKudosLeaderboard]);

function KudosRanking() {
  const { Colors } = useTheme();
  return (
    <View style={[styles.page, { backgroundColor: Colors.DefaultPageBackground }]}>
      <Ranking />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
