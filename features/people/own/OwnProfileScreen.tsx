import { managerChoice } from '#/shell/manager/managerChoice';
import { type Chosen, ManagerScreen } from '#/shell/manager/ManagerScreen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';
import { profileStore } from './profileStore';

let mounted = 0;

/** What the own profiles of all shells have in common. */
export abstract class OwnProfileScreen extends ManagerScreen<ScreenProps<'Profile'>> {
  override readonly store = profileStore;

  override componentDidMount() {
    super.componentDidMount();
    mounted++;
  }

  override managerTitle(chosen: Chosen) {
    return t(chosen ? 'user_profile' : 'menu_my_profile');
  }

  override componentWillUnmount() {
    mounted--;
    // Looking at a member ends with their profile; the team stays. A tab underneath still shows them.
    if (!mounted && managerChoice.get().userUId) managerChoice.set({ userUId: null });
    this.store.reset();
    super.componentWillUnmount();
  }
}
