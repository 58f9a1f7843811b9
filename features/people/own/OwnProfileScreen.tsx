import { StackActions } from '@react-navigation/native';
import { isSameId, tokenClaims } from '#/data/core';
import { drawerStore } from '#/shell/drawer/drawerStore';
import { managerChoice } from '#/shell/manager/managerChoice';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import type { ViewedKind } from '#/shell/manager/viewedParty';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';
import { profileStore } from './profileStore';

let mounted = 0;

const ownId = () => drawerStore.getState().currentInfo.currentUser?.PartyUId ?? tokenClaims()?.sub;

/** What the own profiles of all shells have in common. */
export abstract class OwnProfileScreen extends ManagerScreen<ScreenProps<'Profile'>> {
  override readonly store = profileStore;

  override componentDidMount() {
    super.componentDidMount();
    mounted++;
  }

  override onOpen() {
    const { navigation, route } = this.props;
    const userUId = route.params?.userUId;
    // A link to a colleague's profile has the same form as one to one's own.
    if (userUId && !isSameId(userUId, ownId())) navigation.dispatch(StackActions.replace('UserProfile', { userUId }));
  }

  override managerTitle(chosen: ViewedKind) {
    return t(chosen ? 'user_profile' : 'menu_my_profile');
  }

  override componentWillUnmount() {
    mounted--;
    // Looking at a member ends with their profile; the team stays. A tab underneath still shows them.
    if (!mounted) managerChoice.set({ member: null });
    super.componentWillUnmount();
  }
}
