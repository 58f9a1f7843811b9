import type { RewardDefinition } from '#/data/records';

type Params = object | undefined;

export interface KudosTitleParams {
  /** The title whose kudos are shown. */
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
