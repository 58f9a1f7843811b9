import type { Form } from '#/data/records';

type Params = object | undefined;

export interface ViewDuelRequestParams {
  Form: Form;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      DuelArenaLeaderboard: Params;
      DuelFriends: Params;
      DuelResult: Params;
      Duels: Params;
      StartDuel: Params;
      StartDuelDetail: Params;
      Teammates: Params;
      ViewDuelRequest: ViewDuelRequestParams;
    }
  }
}
