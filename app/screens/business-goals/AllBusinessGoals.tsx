/*
 * Shows the paged business goals and keeps the last page info and missions as JSON in syncStore.
 * On a later visit the kept strings are passed to the list as its first data, but only for the
 * user's own goals and only after a short wait.
 */
import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { myMechanicConst } from '../../../data';
import type { MissionNode } from '../../../data/records';
import { analytics } from '../../../platform/analytics';
import { syncStore } from '../../../platform/syncStore';
import { areOwnGoals, createCurrentUserBusinessGoalsPaged, type GoalPopupType } from '../../../ui-kit/goals';
import { Picture } from '../../../ui-kit/pictures';
import { t } from '../../../ui-kit/texts';
import { useTheme } from '../../../ui-kit/theme';
import { systemConst } from '../../systemConst';
import type { State } from './businessGoalsStore';

/**
 * Created outside the component, so that drawing again doesn't make a new component type and mount
 * the list afresh.
 */
const Goals = createCurrentUserBusinessGoalsPaged('currentInfo', [
  myMechanicConst.LoadUserMissionsGroups,
  myMechanicConst.LoadUserMissions,
  myMechanicConst.LoadCurrentUserMissions,
  myMechanicConst.LoadCurrentManagerUserMissions,
]);

/**
 * Milliseconds.
 */
const settlingMs = 300;

/**
 * Whether the goals kept from the last visit may show. They wait a moment, so that they don't flash up before an
 * answer that comes at once.
 */
function useKeptGoals(): boolean {
  const isOwn = useSelector((state: State) => areOwnGoals(state.currentInfo));
  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    if (!isOwn) return undefined;
    const timer = setTimeout(() => setSettled(true), settlingMs);
    // Runs when the goals stop being the user's own and when the tab unmounts, so a pending timer
    // can't fire late and the next time starts with a full wait.
    return () => {
      clearTimeout(timer);
      setSettled(false);
    };
  }, [isOwn]);
  // isSettled is still true in the first drawing after isOwn turns false, since the clean-up runs
  // later; testing both keeps the stored goals from showing for somebody else.
  return isOwn && isSettled;
}

/** The goals on the tab. One's own are there at once on the next visit, while the fresh ones load. */
export function AllBusinessGoals({ popupType }: { popupType?: GoalPopupType }) {
  const { Colors } = useTheme();
  const canShowKept = useKeptGoals();
  // Storage is read when canShowKept changes, not at each drawing, so goals saved meanwhile don't
  // alter what was passed in. While it is false, spreading it below adds no props.
  const kept = useMemo(
    () =>
      canShowKept && {
        pageInfoData: syncStore.getString(systemConst.businessgoals),
        missionsData: syncStore.getString(systemConst.businessgoalsmission),
      },
    [canShowKept],
  );

  return (
    <Goals
      popupType={popupType}
      {...kept}
      dataCachePageInfo={(pageInfo) => syncStore.set(systemConst.businessgoals, JSON.stringify(pageInfo))}
      dataCacheMissions={(missions) => syncStore.set(systemConst.businessgoalsmission, JSON.stringify(missions))}
      onSnapToItem={logLevel}
      emptyStateProps={{
        svg: <Picture name="emptyGoals" size={100} fill={Colors.AccentColor} fillStroke={Colors.PrimaryDarkColor} opacity={0.7} />,
        title: '',
        description: t('all_bussiness_goal_empty_state'),
        containerStyle: { marginTop: -24 },
      }}
    />
  );
}

/**
 * The list may report null instead of a goal, and then nothing is logged.
 */
function logLevel(level: MissionNode | null) {
  if (level) analytics.event('showBusinessGoal', { missionNodeId: level.MissionNodeId });
}
