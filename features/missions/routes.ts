import type { Id, Mission, MissionPrize } from '#/data/records';

export interface MissionDetailParams {
  /** The mission as the page before had it; its id and name are enough. */
  missionInfo?: Pick<Mission, 'MissionId' | 'Name'>;
  /** A link brings id and name instead. */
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
