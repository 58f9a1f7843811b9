import { StyleSheet, View } from 'react-native';
import { myMechanicConst, myOrganizationConst } from '#/data';
import { TenantLogo } from '#/ui-kit/pictures/TenantLogo';
import { createCurrentUserParamMission } from '#/features/missions/param-missions';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { currentMissionKey, type HomeState } from './loadHomeMissions';

const Missions = createCurrentUserParamMission<HomeState>('currentInfo', [
  myOrganizationConst.LoadCurrentUser,
  myMechanicConst.LoadMissionParam,
  myMechanicConst.LoadUserMissionParam,
  myMechanicConst.LoadCurrentUserMissionNodeLeaderboard,
  myMechanicConst.LoadMissionNodeLeaderboard,
]);

/** The tenant's own choice of missions, and the person's figures behind them. */
export function HomeMissions() {
  const { Colors } = useTheme();
  const { showsRankTop } = useTenant();
  const key = currentMissionKey();
  if (!key) return <Welcome />;
  return (
    <Missions
      showEvaluations
      showRealProgress
      progressColor={Colors.PrimaryColor}
      inActivePageDotColor={Colors.SoftGray}
      hideNodeDetail={key === 'HomeMissions'}
      showRankTop={showsRankTop}
    />
  );
}

/** Tenants without missions of their own choice are greeted by their sign. */
function Welcome() {
  const { logos } = useTenant();
  return (
    <View style={styles.welcome}>
      {logos.map((name) => (
        <TenantLogo key={name} name={name} width={180} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ welcome: { alignItems: 'center', gap: 32, paddingTop: 140 } });
