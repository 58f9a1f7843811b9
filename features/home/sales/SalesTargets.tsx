/*
 * Binds the mission carousel to the `currentInfo` slice, and gives it `SalesLevelPage` to render
 * its levels.
 */
import { createCurrentUserParamMission } from '#/features/missions/param-missions';
import { useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { useTheme } from '#/ui-kit/theme';
import type { HomeState } from '../homeSlices';
import { SalesLevelPage } from './SalesLevelPage';

/**
 * Created once, outside the component: a new component type on each render would remount the
 * carousel.
 */
const Targets = createCurrentUserParamMission<HomeState>('currentInfo');

/** A carousel with sales targets, followed by evaluations. */
export function SalesTargets() {
  const { Colors } = useTheme();
  // While a team is viewed, the evaluations are left out.
  const isTeam = useViewedKind() === 'team';
  return <Targets showEvaluations={!isTeam} inActivePageDotColor={Colors.SoftGray} LevelPage={SalesLevelPage} />;
}
