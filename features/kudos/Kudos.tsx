import { StyleSheet, View } from 'react-native';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { notificationsArrived } from '#/shell/shellEvents';
import { tenant } from '#/ui-kit/theme';
import { createCurrentUserKudosList } from './KudosList';

const { loadCurrentUserKudos, loadKudosConditions } = myMechanicAction;

const slices = {
  currentInfo: {
    kudosConditions: myMechanicReducer.kudosConditions,
    userKudosRewards: myMechanicReducer.kudosRewards,
  },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** Lists the titles that kudos are given for. */
export class Kudos extends NativeLoader<ScreenProps<'Kudos'>> {
  override readonly store = store;

  override componentDidMount() {
    super.componentDidMount();
    this.cleanups.push(notificationsArrived.listen(() => this.onOpen()));
  }

  override onOpen() {
    this.props.navigation.setOptions({ title: tenant.kudosScreenTitle });
    void this.store.sendRequest(loadCurrentUserKudos);
  }

  override onFocus() {
    void this.store.sendRequest(loadKudosConditions);
  }

  override renderContent() {
    return <KudosTitles />;
  }
}

const Titles = createCurrentUserKudosList<State>('currentInfo');

function KudosTitles() {
  return (
    <View style={styles.screen}>
      <Titles />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
