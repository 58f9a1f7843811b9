/*
 * Draws the tenant's missions on the home from the slice that loadHomeMissions fills, or nothing
 * where there is no key for them.
 */
import { myMechanicConst, myOrganizationConst } from '../../../data';
import { createCurrentUserParamMission } from '../../../ui-kit/param-missions';
import { useTheme } from '../../../ui-kit/theme';
import { currentMissionKey } from './loadHomeMissions';

const Missions = createCurrentUserParamMission('currentInfo', [
  myOrganizationConst.LoadCurrentUser,
  myMechanicConst.LoadMissionParam,
  myMechanicConst.LoadUserMissionParam,
  myMechanicConst.LoadCurrentUserMissionNodeLeaderboard,
  myMechanicConst.LoadMissionNodeLeaderboard,
]);

/** The tenant's own choice of missions, and the person's figures behind them. */
export function HomeMissions() {
  const { AppTheme, Colors } = useTheme();
  // Worked out again at each render from the shell, the theme and the tenant. The key also decides
  // the look: 'HomeMissions' hides the node details, 'HomeMission' does not.
  const key = currentMissionKey();
  if (!key) return null;
  return (
    <Missions
      showEvaluations
      showRealProgress
      progressColor={Colors.PrimaryColor}
      inActivePageDotColor={Colors.SoftGray}
      hideNodeDetail={key === 'HomeMissions'}
      showRankTop={AppTheme.includes('Velmora')}
    />
  );
}
