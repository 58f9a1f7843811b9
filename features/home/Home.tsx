import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  createScreenStore,
  myCommonAction,
  myMechanicAction,
  myOrganizationAction,
  myOrganizationReducer,
  type StateOf,
} from '#/data';
import { useTenant } from '#/ui-kit/theme';
import { createCurrentUserToolbar } from '#/ui-kit/toolbar/MainToolbar';
import { followLaunchLink } from '#/shell/links/followLink';
import { loadCurrentUserParam } from '#/shell/rootStore';
import { currentRoot } from '#/shell/routes/currentRoot';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { setActiveTour } from '#/shell/tour/startTour';
import { ManagerButton } from '#/shell/manager/ManagerButton';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import { systemReducer } from '#/shell/systemActions';
import { raiseUpdateWall } from '#/shell/updateWall';
import { HomeMissions } from './HomeMissions';
import { homeMissionSteps, homeMissionSlices } from './loadHomeMissions';

const name = 'currentInfo';
const slices = {
  currentInfo: { user: myOrganizationReducer.user, showTeamMembers: systemReducer.showTeamMembers, ...homeMissionSlices },
};
type State = StateOf<typeof slices>;

const homeStore = createScreenStore(slices, homeMissionSteps);
const Toolbar = createCurrentUserToolbar<State>(name);

/** The first page after signing in. */
export class Home extends ManagerScreen<ScreenProps<'Index'>> {
  readonly store = homeStore;

  componentDidMount(): void {
    super.componentDidMount();
    raiseUpdateWall(this.props.route.params?.versionCode);
    followLaunchLink();
    // The pages of missions open at the first one again, so its ranking is wanted and not the last one seen.
    this.store.dispatch(myMechanicAction.setActiveMissionNodeId.triggerWithName(name, null));
    if (currentRoot === 'T') {
      loadCurrentUserParam('UIConfiguration');
      const query = { ReferenceType: 'UIConfiguration' };
      this.store.dispatch(myCommonAction.loadCurrentUserParams.triggerWithName(name, query));
      setActiveTour();
    }
  }

  onFocus(): void {
    this.store.dispatch(myOrganizationAction.loadCurrentUser.triggerWithName(name, { Expand: 'GRP' }));
  }

  renderContent() {
    return <HomeContent navigation={this.props.navigation} />;
  }
}

const toolbarHeight = 56;

function HomeContent({ navigation }: Pick<ScreenProps<'Index'>, 'navigation'>) {
  const { top } = useSafeAreaInsets();
  const { hasHighManagerButton } = useTenant();
  const isRaised = currentRoot === 'E' || hasHighManagerButton;
  return (
    <View style={styles.page}>
      <Toolbar navigation={navigation} hideButtons />
      <ScrollView contentContainerStyle={{ paddingTop: top + toolbarHeight }}>
        <HomeMissions />
      </ScrollView>
      <ManagerButton position={isRaised ? 'top' : undefined} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
