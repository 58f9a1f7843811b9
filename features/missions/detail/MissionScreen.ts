import { NativeLoader, type ScreenStore } from '#/data/core';
import { myOrganizationAction } from '#/data/organization';
import type { Id } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { missionRequest } from './detailRequests';

export interface WantedMission {
  id: Id;
  title: string;
}

/**
 * Base of the pages that show one mission. The mission is loaded when the page opens, not each time that somebody comes
 * back from a profile.
 */
export abstract class MissionScreen<R extends 'MissionDetail' | 'LeaderboardMissionDetail'> extends NativeLoader<
  ScreenProps<R>
> {
  abstract override readonly store: ScreenStore;
  /** From the parameters of the route; null where they name no mission. */
  protected abstract wantedMission(): WantedMission | null;

  override componentDidMount() {
    super.componentDidMount();
    this.open();
  }

  // A link to another mission only changes the parameters of a page that is open already.
  override componentDidUpdate(before: ScreenProps<R>) {
    if (before.route.params !== this.props.route.params) this.open();
  }

  private open() {
    // Nothing of the mission before, neither what it left nor what is still on its way.
    this.store.reset();
    const wanted = this.wantedMission();
    if (wanted) {
      this.props.navigation.setOptions({ title: wanted.title });
      this.store.dispatch(myOrganizationAction.loadCurrentUser.triggerWithName('currentInfo'));
      this.store.dispatch(missionRequest(wanted.id, { name: 'currentInfo' }));
    }
    this.changeStatus();
  }
}
