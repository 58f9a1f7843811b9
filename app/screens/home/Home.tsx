/*
 * Shows the home page with its toolbar and missions, and loads their data each time the page gets
 * the focus. Mounting does what is needed once: the check of the version code, the launch link
 * and, in shell T, the interface parameters and the tour. The store, the toolbar and the triggers
 * meet in one slice, whose name they share.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { createScreenStore, myOrganizationAction, myOrganizationEpic, myOrganizationReducer } from '../../../data';
import { NativeLoader } from '../../../data/core';
import { createCurrentUserToolbar } from '../../../ui-kit/toolbar/MainToolbar';
import { followLaunchLink } from '../../links/followLink';
import { loadCurrentUserParam } from '../../rootStore';
import { currentRoot } from '../../routes/currentRoot';
import type { ScreenProps } from '../../routes/params';
import { setActiveTour } from '../../tour/startTour';
import { raiseUpdateWall } from '../../ui/updateWall';
import { HomeMissions } from './HomeMissions';
import { homeMissionEpics, homeMissionSlices, loadHomeMissions } from './loadHomeMissions';

/**
 * HomeMissions binds itself to the same slice by a literal 'currentInfo', so the two have to
 * change together.
 */
const name = 'currentInfo';
const homeStore = createScreenStore({ currentInfo: { user: myOrganizationReducer.user, ...homeMissionSlices } }, [
  myOrganizationEpic.loadCurrentUser,
  ...homeMissionEpics,
]);
const Toolbar = createCurrentUserToolbar(name);

/** The first page after signing in. */
export class Home extends NativeLoader<ScreenProps<'Index'>> {
  store = homeStore;

  componentDidMount(): void {
    super.componentDidMount();
    raiseUpdateWall(this.props.route.params?.versionCode);
    followLaunchLink();
    if (currentRoot === 'T') {
      loadCurrentUserParam('UIConfiguration');
      setActiveTour();
    }
  }

  onFocus(): void {
    homeStore.dispatch(myOrganizationAction.loadCurrentUser.triggerWithName(name, { Expand: 'GRP' }));
    // Sends nothing where the shell, theme or tenant has no missions on its home.
    loadHomeMissions(homeStore.dispatch, name);
  }

  renderContent() {
    return <HomeContent navigation={this.props.navigation} />;
  }
}

/**
 * Added to the safe-area inset as the content's top padding: an inset of 47 gives 103.
 */
const toolbarHeight = 56;

function HomeContent({ navigation }: Pick<ScreenProps<'Index'>, 'navigation'>) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <Toolbar navigation={navigation} hideButtons />
      <ScrollView contentContainerStyle={{ paddingTop: top + toolbarHeight }}>
        <HomeMissions />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
