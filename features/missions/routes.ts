import type { Id, Mission, MissionPrize } from '#/data/records';

export interface MissionDetailParams {
  /** Its texts are shown until the mission has loaded. */
  missionInfo?: Mission;
  /** Links pass id and name instead of `missionInfo`. */
  missionid?: Id;
  name?: string;
}

export interface LeaderboardMissionDetailParams {
  missionInfo?: Pick<Mission, 'MissionId' | 'Name'>;
}

export interface PrizeListParams {
  prizes?: MissionPrize[] | null;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      LeaderboardMissionDetail: LeaderboardMissionDetailParams | undefined;
      LeaderboardMissions: object | undefined;
      MissionDetail: MissionDetailParams | undefined;
      Missions: object | undefined;
      PrizeList: PrizeListParams | undefined;
    }
  }
}
