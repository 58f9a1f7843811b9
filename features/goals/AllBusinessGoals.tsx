import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { myMechanicAction } from '#/data/mechanic';
import type { MissionNode } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { createCurrentUserBusinessGoals } from './createCurrentUserBusinessGoals';
import type { GoalPopupType } from './openLevels';
import { t } from '#/ui-kit/texts';
import { roomForManagerButton } from '#/shell/manager/ManagerButton';
import { viewedKindOf } from '#/shell/manager/viewedParty';
import type { State } from './businessGoalsStore';
import { type Goals, keepGoals, ownerOfGoals, readKeptGoals } from './keptGoals';

const GoalsOfGroup = createCurrentUserBusinessGoals<State>('currentInfo', [myMechanicAction.loadUserMissionGroups]);

/** The goals on the tab. One's own are there at once on the next visit, while the fresh ones load. */
export function AllBusinessGoals({ popupType }: { popupType?: GoalPopupType }) {
  const currentInfo = useSelector((state: State) => state.currentInfo);
  const owner = ownerOfGoals(currentInfo);
  const kept = useKeptGoals(owner);
  const { userInfo, userMissions } = currentInfo;
  useEffect(() => {
    keepGoals(currentInfo);
    // A manager who turns back to themselves still has the other's goals for a moment: these are not kept.
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only what has come since
  }, [userInfo, userMissions]);

  return (
    <GoalsOfGroup
      kept={kept}
      popupType={popupType}
      onSnapToItem={logLevel}
      listStyle={currentInfo.viewedParty.isManagerMode && roomForManagerButton}
      emptyStateProps={{
        title: '',
        description: t(viewedKindOf(currentInfo) ? 'goals_empty_here' : 'all_bussiness_goal_empty_state'),
        containerStyle: { marginTop: -24 },
      }}
    />
  );
}

const settlingMs = 300;

/** What is left of the last visit. It waits a moment, so that it doesn't flash up before an answer that comes at once. */
function useKeptGoals(owner: string | null): Goals {
  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    if (!owner) return undefined;
    const timer = setTimeout(() => setSettled(true), settlingMs);
    return () => {
      clearTimeout(timer);
      setSettled(false);
    };
  }, [owner]);
  return useMemo(() => (owner && isSettled ? readKeptGoals(owner) : {}), [owner, isSettled]);
}

function logLevel(level: MissionNode | null) {
  if (level) analytics.event('showBusinessGoal', { missionNodeId: level.MissionNodeId });
}
