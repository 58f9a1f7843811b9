import type { Form, Id } from '#/data/records';

type Params = object | undefined;

export interface ViewDuelRequestParams {
  Form: Form;
}

export interface DuelResultParams {
  Form: { FormId?: Id | null };
  /** How it ended before its time: 4 for a rival who left, 1 for leaving oneself. */
  Status?: number;
  /** The person has not seen the end, because their connection was gone. */
  isLineLost?: boolean;
  /** Nobody has said yet that it is over. */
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
