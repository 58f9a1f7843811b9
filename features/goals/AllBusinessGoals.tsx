import { useEffect, useMemo, useState } from 'react';
import { useSelector, useStore } from 'react-redux';
import { hasActionStatuses, type ScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { MissionNode } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { BusinessGoals } from './BusinessGoalGrid';
import type { GoalPopupType } from './openLevels';
import { shownMissions } from '#/features/missions/list/missionList';
import { LoadState, useRetry } from '#/ui-kit/failedLoad';
import { t } from '#/ui-kit/texts';
import { roomForManagerButton } from '#/shell/manager/ManagerButton';
import type { State } from './businessGoalsStore';
import { type Goals, ownerOfGoals, readKeptGoals } from './keptGoals';

const requests = [
  myMechanicAction.loadUserMissionGroups,
  myMechanicAction.loadUserMissions,
  myMechanicAction.loadCurrentUserMissions,
  myMechanicAction.loadCurrentManagerUserMissions,
];

/** The goals on the tab. One's own are there at once on the next visit, while the fresh ones load. */
export function AllBusinessGoals({ popupType }: { popupType?: GoalPopupType }) {
  const store = useStore() as ScreenStore;
  const currentInfo = useSelector((state: State) => state.currentInfo);
  const isLoading = hasActionStatuses(currentInfo.actionStatuses, requests);
  const kept = useKeptGoals(ownerOfGoals(currentInfo), isLoading);

  const { userMissions, activeMissionGroupId, activeMissionStatuses } = currentInfo;
  const loaded = useMemo(
    () => shownMissions({ userMissions, activeMissionGroupId, activeMissionStatuses }),
    [userMissions, activeMissionGroupId, activeMissionStatuses],
  );

  return (
    <LoadState value={{ isComing: false, retry: useRetry<State>('currentInfo', requests) }}>
      <BusinessGoals
        {...(loaded.pageInfo ? loaded : kept)}
        isLoading={isLoading}
        onNextPage={(_type, _group, _statuses, page) => store.set(myMechanicAction.setPageNumber, page)}
        popupType={popupType}
        onSnapToItem={logLevel}
        listStyle={currentInfo.shown.isManagerMode && roomForManagerButton}
        emptyStateProps={{
          title: '',
          description: t('all_bussiness_goal_empty_state'),
          containerStyle: { marginTop: -24 },
        }}
      />
    </LoadState>
  );
}

const settlingMs = 300;

/** What is left of the last visit. It waits a moment, so that it doesn't flash up before an answer that comes at once. */
function useKeptGoals(owner: string | null, isLoading: boolean): Goals {
  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    if (!owner) return undefined;
    const timer = setTimeout(() => setSettled(true), settlingMs);
    return () => {
      clearTimeout(timer);
      setSettled(false);
    };
  }, [owner]);
  // Each answer changes what is kept, also one that says that there are no goals any more.
  // eslint-disable-next-line react-hooks/exhaustive-deps
  return useMemo(() => (owner && isSettled ? readKeptGoals(owner) : {}), [owner, isSettled, isLoading]);
}

function logLevel(level: MissionNode | null) {
  if (level) analytics.event('showBusinessGoal', { missionNodeId: level.MissionNodeId });
}
