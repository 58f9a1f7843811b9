import type { RewardDefinition } from '#/data/records';

type Params = object | undefined;

export interface KudosTitleParams {
  /** The title that was praised. */
  reward?: Pick<RewardDefinition, 'RewardUId'> & Partial<RewardDefinition>;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Kudos: Params;
      KudosLeaderboard: KudosTitleParams;
      KudosResult: KudosTitleParams;
      SendKudos: Params;
    }
  }
}
