import type { UserReward } from '#/data/records';
import { type MissionListSlice, shownMissions } from '#/features/missions/list/missionList';
import { RewardList } from '#/features/rewards/rewardLists';
import { connectSlice } from '#/ui-kit/connectSlice';

/** The badges to win with the goals of the active group. */
export const createBusinessGoalBadgeList = connectSlice(
  RewardList,
  (slice: Pick<MissionListSlice, 'userMissions' | 'activeMissionStatuses'>) => {
    const { missions, pageInfo } = shownMissions(slice);
    const won = missions.flatMap(({ Nodes }) => Nodes?.[0]?.Prizes?.[0]?.Reward ?? []);
    return { rewards: slice.activeMissionStatuses ? (won as UserReward[]) : [], pageInfo };
  },
);
