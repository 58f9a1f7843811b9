import { useMemo } from 'react';
import { myMechanicAction } from '#/data/mechanic';
import type { Id } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { type MissionListSlice, shownMissions } from '#/features/missions/list/missionList';
import { BusinessGoals, type IBusinessGoalsProps } from './BusinessGoalGrid';

type GoalsSlice = Omit<MissionListSlice, 'missionGroups'>;
type GroupProps = Omit<IBusinessGoalsProps, 'missions' | 'pageInfo' | 'activeMissionGroupId'> & GoalsSlice;

function GroupGoals({ userMissions, activeMissionStatuses, ...grid }: GroupProps) {
  const { activeMissionGroupId } = grid;
  const goals = useMemo(
    () => shownMissions({ userMissions, activeMissionGroupId, activeMissionStatuses }),
    [userMissions, activeMissionGroupId, activeMissionStatuses],
  );
  return <BusinessGoals {...grid} {...goals} />;
}

/** The goals of a slice's active group. Further pages are loaded into the same slice. */
export const createCurrentUserBusinessGoals = connectSlice(
  GroupGoals,
  ['activeMissionGroupId', 'activeMissionStatuses', 'userMissions'],
  ({ send }) => ({
    onNextPage(_templateType: string, groupId: Id | null | undefined, statuses: string | null | undefined, PageNumber: number) {
      const query = { groupId, statuses, PageNumber, expand: 'Nodes' };
      send(myMechanicAction.loadCurrentUserMissions.trigger(query));
    },
  }),
);
