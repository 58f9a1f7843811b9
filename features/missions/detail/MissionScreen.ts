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
  protected override readonly startsEmpty = true;
  /** From the parameters of the route; null where they name no mission. */
  protected abstract wantedMission(): WantedMission | null;

  override onOpen() {
    const wanted = this.wantedMission();
    if (wanted) {
      this.props.navigation.setOptions({ title: wanted.title });
      void this.store.sendRequest(myOrganizationAction.loadCurrentUser);
      this.store.dispatch(missionRequest(wanted.id, { name: 'currentInfo' }));
    }
    this.changeStatus();
  }
}
