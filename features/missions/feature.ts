import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';

const screen = lazyScreens(() => import('./screens'));

export const missions = {
  screens: {
    LeaderboardMissionDetail: screen('LeaderboardMissionDetail'),
    LeaderboardMissions: screen('LeaderboardMissions'),
    MissionDetail: screen('MissionDetail'),
    Missions: screen('Missions'),
    PrizeList: screen('PrizeList'),
  },
  gallery: { Missions: async () => (await import('./missionEntries')).missionEntries },
} satisfies Feature;
