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

/** The goals of the active group. On the next visit, the user's own are shown while they load again. */
export function AllBusinessGoals({ popupType }: { popupType?: GoalPopupType }) {
  const currentInfo = useSelector((state: State) => state.currentInfo);
  const owner = ownerOfGoals(currentInfo);
  const kept = useKeptGoals(owner);
  const { userInfo, userMissions } = currentInfo;
  useEffect(() => {
    keepGoals(currentInfo);
    // When a manager returns to their own goals, the other party's are still there for a moment. Don't keep those.
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only keep what a new response brings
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

/** Returns the goals of the last visit after a short wait, so that they don't flash up before a fast response. */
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
