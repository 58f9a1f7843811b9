import { StackActions } from '@react-navigation/native';
import { isSameId, tokenClaims } from '#/data/core';
import { drawerStore } from '#/shell/drawer/drawerStore';
import { managerChoice } from '#/shell/manager/managerChoice';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import type { ViewedKind } from '#/shell/manager/viewedParty';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';
import { profileStore } from './profileStore';

let mountedCount = 0;

const ownId = () => drawerStore.getState().currentInfo.currentUser?.PartyUId ?? tokenClaims()?.sub;

/** Base of the user's own profile in all roots. */
export abstract class OwnProfileScreen extends ManagerScreen<ScreenProps<'Profile'>> {
  override readonly store = profileStore;

  override componentDidMount() {
    super.componentDidMount();
    mountedCount++;
  }

  override onOpen() {
    const { navigation, route } = this.props;
    const userUId = route.params?.userUId;
    // Links to a colleague's profile open this screen, too.
    if (userUId && !isSameId(userUId, ownId())) navigation.dispatch(StackActions.replace('UserProfile', { userUId }));
  }

  override managerTitle(chosen: ViewedKind) {
    return t(chosen ? 'user_profile' : 'menu_my_profile');
  }

  override componentWillUnmount() {
    mountedCount--;
    // Closing the profile returns a manager from the member to the team, unless a tab underneath still shows it.
    if (!mountedCount) managerChoice.set({ member: null });
    super.componentWillUnmount();
  }
}
