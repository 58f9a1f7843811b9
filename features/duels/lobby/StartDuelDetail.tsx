/*
 * Connects the duel lobby to its store and to the life of the screen. Opening loads the
 * definitions for the pool; each focus refreshes the requests and the definitions for friends.
 * Leaving removes the connection that a search depends on, except when the quiz takes over.
 */
import { View } from 'react-native';
import { NativeLoader } from '#/data/core';
import { myFormAction } from '#/data/form';
import { myMechanicAction } from '#/data/mechanic';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { duelsChanged } from '#/shell/shellEvents';
import { activeRouteName } from '#/ui-kit/navigation';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { ToastHost } from '#/ui-kit/widgets/Toast';
import { createCurrentUserStartDuelDetail } from './Lobby';
import { type LobbyState, lobbyStore } from './lobbyStore';

/**
 * Must be the name of a slice in lobbyStore, since both components below read from it.
 */
const name = 'currentInfo';

/** The lobby: find a random rival, or challenge a friend. */
export class StartDuelDetail extends NativeLoader<ScreenProps<'StartDuelDetail'>> {
  override readonly store = lobbyStore;

  protected override readonly startsEmpty = true;

  override componentDidMount() {
    super.componentDidMount();
    // Reloads the requests when duels change while the screen stays open, without waiting for the
    // next focus.
    this.cleanups.push(duelsChanged.listen(() => this.loadRequests()));
  }

  override onOpen() {
    void this.store.sendRequest(myMechanicAction.loadFormDefinitionDuels, { Status: 'POL', Expand: 'FormQuestions' });
  }

  override onFocus() {
    this.loadRequests();
    // The same action as in onOpen, but kept in the `duel` slice, so it doesn't overwrite the
    // pool's definitions. Its response also makes the store count the remaining duels again.
    void this.store.in('duel').sendRequest(myMechanicAction.loadFormDefinitionDuels, { Status: 'WTG' });
  }

  // Leaving the lobby ends the search at any stage. A duel that has started goes on.
  override onBlur() {
    // This also clears the stored search, so a restored connection doesn't enter the pool again.
    if (activeRouteName() !== 'Quiz') this.store.set(myFormAction.removeConnection);
  }

  override componentWillUnmount() {
    this.store.set(myFormAction.removeConnection);
    super.componentWillUnmount();
  }

  private loadRequests() {
    void this.store.sendRequest(myFormAction.loadDuelRequests);
  }

  override renderContent() {
    return <LobbyContent />;
  }
}

const Lobby = createCurrentUserStartDuelDetail<LobbyState>(name);
const Busy = createLoader<LobbyState>(name, [
  myFormAction.createPool,
  myFormAction.cancelPool,
  myFormAction.acceptDuel,
  myFormAction.rejectDuel,
]);

function LobbyContent() {
  return (
    <View style={{ flex: 1 }}>
      <Lobby />
      <Busy />
      <ToastHost bottom={100} />
    </View>
  );
}
