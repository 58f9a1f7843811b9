import { View } from 'react-native';
import { NativeLoader } from '#/data/core';
import { myFormAction, myFormConst } from '#/data/form';
import { myMechanicAction, myMechanicConst } from '#/data/mechanic';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { duelsChanged } from '#/shell/shellSignals';
import { useTheme } from '#/ui-kit/theme';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { ToastHost } from '#/ui-kit/widgets/Toast';
import { createCurrentUserStartDuelDetail } from './Lobby';
import { type LobbyState, lobbyStore } from './lobbyStore';

const name = 'currentInfo';

/** Where duels are agreed on: with anybody who waits, or with a friend. */
export class StartDuelDetail extends NativeLoader<ScreenProps<'StartDuelDetail'>> {
  override readonly store = lobbyStore;

  override componentDidMount() {
    super.componentDidMount();
    const { loadFormDefinitionDuels } = myMechanicAction;
    this.store.dispatch(loadFormDefinitionDuels.triggerWithName(name, { Status: 'POL', Expand: 'FormQuestions' }));
    this.stops.push(duelsChanged.listen(() => this.loadRequests()));
  }

  override onFocus() {
    this.loadRequests();
    this.store.dispatch(myMechanicAction.loadFormDefinitionDuels.triggerWithName('duel', { Status: 'WTG' }));
  }

  override componentWillUnmount() {
    // Whoever leaves looks for nobody any more, however far that had come.
    this.store.reset();
    super.componentWillUnmount();
  }

  private loadRequests() {
    this.store.dispatch(myFormAction.loadDuelRequests.triggerWithName(name));
  }

  override renderContent() {
    return <LobbyPage />;
  }
}

const Lobby = createCurrentUserStartDuelDetail<LobbyState>(name, [myFormConst.LoadDuelRequests]);
const Busy = createLoader<LobbyState>(name, [
  myFormConst.CreatePool,
  myFormConst.CancelPool,
  myFormConst.AcceptDuel,
  myFormConst.RejectDuel,
  myMechanicConst.LoadRemainingDuels,
]);

function LobbyPage() {
  const { Colors } = useTheme();
  return (
    <View style={{ flex: 1, backgroundColor: Colors.DefaultPageBackground }}>
      <Lobby />
      <Busy />
      <ToastHost bottom={100} />
    </View>
  );
}
