/*
 * Sets up the shared mission carousel for the home page, with its state from the `currentInfo`
 * slice and its look from theme and tenant. `HomeMissions` joins the carousel with a replacement
 * for teams, which is the same empty card that `NoMissions` offers to other blocks.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { createCurrentUserParamMission, type IParamMissionProps } from '#/features/missions/param-missions';
import { cardMargin, usePageSizes } from '#/features/missions/param-missions/pageSizes';
import { personOnly, useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { useTenant, useTheme } from '#/ui-kit/theme';
import type { HomeState } from '../homeSlices';
import { MissionsEmpty } from './MissionsEmpty';

/**
 * Created once for the module. Inside a component, each render would make a new component type,
 * and React would remount the carousel and lose its state.
 */
const Missions = createCurrentUserParamMission<HomeState>('currentInfo');

/** A carousel with the levels of the tenant's home mission, followed by evaluations. */
function MissionPages(props: Pick<IParamMissionProps, 'hideNodeDetail' | 'renderEmptyState' | 'containerStyle'>) {
  const { Colors } = useTheme();
  const { showsTopRank } = useTenant();
  // `useViewedKind` is a hook although it is called among the props, so this element must not
  // become conditional.
  return (
    <Missions
      {...props}
      showEvaluations
      showRealProgress
      progressColor={Colors.PrimaryColor}
      inActivePageDotColor={Colors.SoftGray}
      showRankTop={showsTopRank}
      isOthers={!!useViewedKind()}
    />
  );
}

/** A card as large as those of the carousel, for users without a home mission. */
export function NoMissions() {
  const { card } = usePageSizes(false);
  const params = useSelector(({ currentInfo }: HomeState) => currentInfo.params);
  // The background picture is the value of the parameter named `MissionCard`. Without parameters,
  // or without that one, it is undefined and the card stays plain.
  const picture = params?.find(({ Name }) => Name === 'MissionCard')?.Value;
  return (
    <View style={styles.card}>
      <MissionsEmpty height={card} picture={picture} />
    </View>
  );
}

/** Teams have no home mission. */
function NoMissionsOfTeam() {
  const { Space } = useTheme();
  return (
    <View style={{ padding: Space.Standard }}>
      <NoMissions />
    </View>
  );
}

export const HomeMissions = personOnly(MissionPages, NoMissionsOfTeam);

const styles = StyleSheet.create({ card: { margin: cardMargin } });
