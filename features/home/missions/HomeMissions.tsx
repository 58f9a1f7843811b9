import { myMechanicConst, myOrganizationConst } from '#/data';
import { createCurrentUserParamMission, type IParamMissionProps } from '#/features/missions/param-missions';
import { useTenant, useTheme } from '#/ui-kit/theme';
import type { HomeState } from '../homeSlices';

const Missions = createCurrentUserParamMission<HomeState>('currentInfo', [
  myOrganizationConst.LoadCurrentUser,
  myMechanicConst.LoadMissionParam,
  myMechanicConst.LoadUserMissionParam,
  myMechanicConst.LoadCurrentUserMissionNodeLeaderboard,
  myMechanicConst.LoadMissionNodeLeaderboard,
]);

/** The tenant's own choice of missions, and the person's figures behind them. */
export function HomeMissions(props: Pick<IParamMissionProps, 'hideNodeDetail' | 'renderEmptyState'>) {
  const { Colors } = useTheme();
  const { showsRankTop } = useTenant();
  return (
    <Missions
      {...props}
      showEvaluations
      showRealProgress
      progressColor={Colors.PrimaryColor}
      inActivePageDotColor={Colors.SoftGray}
      showRankTop={showsRankTop}
    />
  );
}
