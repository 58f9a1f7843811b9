import type { Form, Id } from '#/data/records';

type Params = object | undefined;

export interface ViewDuelRequestParams {
  Form: Form;
}

export interface DuelResultParams {
  Form: { FormId?: Id | null };
  /** How the duel ended early: 4 if the rival left, 1 if the user did. */
  Status?: number;
  /** The user was disconnected and has not seen the end. */
  isConnectionLost?: boolean;
  /** The duel may still be running. */
  mayGoOn?: boolean;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      DuelArenaLeaderboard: Params;
      DuelFriends: Params;
      DuelResult: DuelResultParams | undefined;
      Duels: Params;
      StartDuel: Params;
      StartDuelDetail: Params;
      Teammates: Params;
      ViewDuelRequest: ViewDuelRequestParams;
    }
  }
}
