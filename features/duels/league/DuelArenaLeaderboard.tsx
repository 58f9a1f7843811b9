/*
 * Shows the current duel league. Each focus requests the league parameters, and their arrival
 * makes loadLeague request the league that they name, which the connected pair list then displays.
 * The same parameters supply the screen's title through a store subscription.
 */
import { View } from 'react-native';
import { myCommonAction, myCommonReducer } from '#/data/common';
import { createScreenStore, NativeLoader, onSuccess, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { createDuelArenaLeaderboard } from './PairList';

const name = 'currentInfo';
const { loadCurrentUserParams } = myCommonAction;
const { loadUserCurrentLeague } = myMechanicAction;

const slices = { currentInfo: { params: myCommonReducer.params, league: myMechanicReducer.league } };
type State = StateOf<typeof slices>;

/** The tenant's parameters name the current league. */
const loadLeague = onSuccess(loadCurrentUserParams, (params) => {
  // Parameters without this entry, or with an empty value, end the chain here: no league is
  // requested.
  const id = params?.find(({ Code }) => Code === 'ReferenceDefinitionId')?.Value;
  return id ? loadUserCurrentLeague.trigger({ id, usePreview: true }) : null;
});

/**
 * Created once for the module, so its state outlives a single opening of the screen.
 */
const store = createScreenStore(slices, [loadLeague]);

/** The pairs of the duel league: those that have played, and those that still have to. */
export class DuelArenaLeaderboard extends NativeLoader<ScreenProps<'DuelArenaLeaderboard'>> {
  override readonly store = store;

  protected override readonly startsEmpty = true;

  override onOpen() {
    const { navigation } = this.props;
    // Runs on store changes, since the parameters arrive after opening. Until a name is known, the
    // title stays as it is.
    const showTitle = () => {
      const title = this.store.getState().currentInfo.params?.find(({ Code }) => Code === 'Name')?.Value;
      if (title) navigation.setOptions({ title });
    };
    this.cleanups.push(this.store.subscribe(showTitle));
  }

  override onFocus() {
    // Requested on focus rather than on opening, so returning to the screen also refreshes the
    // league through loadLeague.
    void this.store.sendRequest(loadCurrentUserParams, { ReferenceType: 'LeagueConfiguration' });
  }

  override renderContent() {
    return <LeagueContent />;
  }
}

const PairList = createDuelArenaLeaderboard<State>(name, [loadCurrentUserParams]);

function LeagueContent() {
  return (
    <View style={{ flex: 1 }}>
      <PairList />
    </View>
  );
}
