import { useEffect, useMemo } from 'react';
import { myMechanicAction } from '../../data/mechanic';
import type { Mission, PagedResult } from '../../data/records';
import { connectSlice } from '../connectSlice';
import { BusinessGoals, type IBusinessGoalsProps } from './BusinessGoals';
import { areOwnGoals, goalsOfGroup, type GoalsSlice } from './goalRules';

type GroupProps = Omit<IBusinessGoalsProps, 'missions' | 'pageInfo'> & GoalsSlice;

function useGoals({ userMissions, activeMissionGroupId, activeMissionStatuses }: GoalsSlice) {
  return useMemo(
    () => goalsOfGroup({ userMissions, activeMissionGroupId, activeMissionStatuses }),
    [userMissions, activeMissionGroupId, activeMissionStatuses],
  );
}

function GroupGoals(props: GroupProps) {
  return <BusinessGoals {...props} {...useGoals(props)} />;
}

const readGoals = ({ activeMissionGroupId, activeMissionStatuses, userMissions }: GoalsSlice) => ({
  activeMissionGroupId,
  activeMissionStatuses,
  userMissions,
});

/** The goals of a slice's active group. Further pages are loaded into the same slice. */
export const createCurrentUserBusinessGoals = connectSlice(GroupGoals, readGoals, (dispatch, meta) => ({
  onNextPage: (_templateType: string, groupId: GoalsSlice['activeMissionGroupId'], statuses: string | null | undefined, PageNumber: number) =>
    dispatch(myMechanicAction.loadCurrentUserMissions.trigger({ groupId, statuses, PageNumber, expand: 'Nodes' }, meta)),
}));

interface KeptProps extends GroupProps {
  isOwn: boolean;
  /** What was kept of the last visit, as JSON. */
  pageInfoData?: string;
  missionsData?: string;
  dataCachePageInfo?: (pageInfo: PagedResult<Mission>) => void;
  dataCacheMissions?: (missions: Mission[]) => void;
}

function parsed<T>(text: string | undefined): T | undefined {
  try {
    return text ? (JSON.parse(text) as T) : undefined;
  } catch {
    return undefined;
  }
}

function KeptGoals({ isOwn, pageInfoData, missionsData, dataCachePageInfo, dataCacheMissions, ...grid }: KeptProps) {
  const { missions, pageInfo } = useGoals(grid);
  useEffect(() => {
    if (!isOwn) return;
    if (pageInfo) dataCachePageInfo?.(pageInfo);
    if (missions) dataCacheMissions?.(missions);
    // The writers are new at every drawing; what they write is not.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isOwn, missions, pageInfo]);

  const kept = useMemo(
    () => ({
      missions: isOwn ? parsed<Mission[]>(missionsData) : undefined,
      pageInfo: isOwn ? parsed<PagedResult<Mission>>(pageInfoData) : undefined,
    }),
    [isOwn, missionsData, pageInfoData],
  );
  return <BusinessGoals {...grid} {...(pageInfo ? { missions, pageInfo } : kept)} />;
}

type KeptSlice = GoalsSlice & Parameters<typeof areOwnGoals>[0];

/** The same for a screen that loads the further pages itself and keeps people's own goals for their next visit. */
export const createCurrentUserBusinessGoalsPaged = connectSlice(
  KeptGoals,
  (slice: KeptSlice) => ({ ...readGoals(slice), isOwn: areOwnGoals(slice) }),
  (dispatch, meta) => ({
    onNextPage: (_templateType: string, _groupId: unknown, _statuses: unknown, pageNumber: number) =>
      dispatch(myMechanicAction.setPageNumber.trigger(pageNumber, meta)),
  }),
);
