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

/** The firm's settings say which league is on. */
const loadLeague = onSuccess(loadCurrentUserParams, (params) => {
  const id = params?.find(({ Code }) => Code === 'ReferenceDefinitionId')?.Value;
  return id ? loadUserCurrentLeague.trigger({ id, usePreview: true }) : null;
});

const store = createScreenStore(slices, [loadLeague]);

/** Who has met whom in the league of duels, and who is still to meet. */
export class DuelArenaLeaderboard extends NativeLoader<ScreenProps<'DuelArenaLeaderboard'>> {
  override readonly store = store;

  protected override readonly startsEmpty = true;

  override onOpen() {
    const { navigation } = this.props;
    const nameIt = () => {
      const title = this.store.getState().currentInfo.params?.find(({ Code }) => Code === 'Name')?.Value;
      if (title) navigation.setOptions({ title });
    };
    this.cleanups.push(this.store.subscribe(nameIt));
  }

  override onFocus() {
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
