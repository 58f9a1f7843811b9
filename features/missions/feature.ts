import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const missions = {
  pages: {
    LeaderboardMissionDetail: page('LeaderboardMissionDetail'),
    LeaderboardMissions: page('LeaderboardMissions'),
    MissionDetail: page('MissionDetail'),
    Missions: page('Missions'),
    PrizeList: page('PrizeList'),
  },
  gallery: { Missions: async () => (await import('./missionEntries')).missionEntries },
} satisfies Feature;
