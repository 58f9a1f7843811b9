import { useMemo } from 'react';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useLoadStatus } from '#/ui-kit/loadStatus';
import { type MissionListSlice, shownMissions } from '#/features/missions/list/missionList';
import { BusinessGoals, type IBusinessGoalsProps } from './BusinessGoalGrid';
import type { Goals } from './keptGoals';

type GoalsSlice = Pick<MissionListSlice, 'userMissions' | 'activeMissionStatuses'>;

interface GroupProps extends Omit<IBusinessGoalsProps, keyof Goals>, GoalsSlice {
  /** Shown until the goals have loaded. */
  kept?: Goals;
}

function GroupGoals({ userMissions, activeMissionStatuses, kept, ...grid }: GroupProps) {
  const goals = useMemo(
    () => shownMissions({ userMissions, activeMissionStatuses }),
    [userMissions, activeMissionStatuses],
  );
  const { isLoading, retry } = useLoadStatus();
  return <BusinessGoals {...grid} {...(!userMissions && (isLoading || retry) ? kept : goals)} />;
}

/** The goals of a slice's active group. */
export const createCurrentUserBusinessGoals = connectSlice(GroupGoals, ['activeMissionStatuses', 'userMissions']);
