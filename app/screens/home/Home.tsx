import { StyleSheet, View } from 'react-native';
import { createScreenStore, myOrganizationAction, myOrganizationEpic, myOrganizationReducer } from '../../../data';
import { NativeLoader } from '../../../data/core';
import { createCurrentUserToolbar } from '../../../ui-kit/toolbar/MainToolbar';
import { followLaunchLink } from '../../links/followLink';
import { loadCurrentUserParam } from '../../rootStore';
import { currentRoot } from '../../routes/currentRoot';
import type { ScreenProps } from '../../routes/params';
import { raiseUpdateWall } from '../../ui/updateWall';

const homeStore = createScreenStore({ currentInfo: { user: myOrganizationReducer.user } }, [
  myOrganizationEpic.loadCurrentUser,
]);
const Toolbar = createCurrentUserToolbar('currentInfo');

/** The first page after signing in. */
export class Home extends NativeLoader<ScreenProps<'Index'>> {
  store = homeStore;

  componentDidMount(): void {
    super.componentDidMount();
    raiseUpdateWall(this.props.route.params?.versionCode);
    followLaunchLink();
    if (currentRoot === 'T') loadCurrentUserParam('UIConfiguration');
  }

  onFocus(): void {
    homeStore.dispatch(myOrganizationAction.loadCurrentUser.triggerWithName('currentInfo', { Expand: 'GRP' }));
  }

  renderContent() {
    return (
      <View style={styles.page}>
        <Toolbar navigation={this.props.navigation} hideButtons />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1 } });
