import { View } from 'react-native';
import { NativeLoader } from '#/data/core';
import { myFormAction } from '#/data/form';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { type ChallengeState, challengeStore } from './challengeStore';
import { TeammateList } from './TeammateList';

/** Lists colleagues to challenge to a duel. */
export class Teammates extends NativeLoader<ScreenProps<'Teammates'>> {
  override readonly store = challengeStore;

  override onOpen() {
    void this.store.sendRequest(myOrganizationAction.loadCurrentUser);
    void this.store.sendRequest(myMechanicAction.loadDuelTeammates);
    void this.store.sendRequest(myMechanicAction.loadFormDefinitionDuels, { Status: 'WTG', Expand: 'FormQuestions' });
  }

  override renderContent() {
    return (
      <View style={{ flex: 1 }}>
        <TeammateList />
        <Busy />
      </View>
    );
  }
}

const Busy = createLoader<ChallengeState>('currentInfo', [myFormAction.requestDuel]);
