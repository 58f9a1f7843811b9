import { NativeLoader, type ScreenStore } from '#/data/core';
import { myOrganizationAction } from '#/data/organization';
import type { Id } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { missionRequest } from './detailRequests';

export interface WantedMission {
  id: Id;
  title: string;
}

/** Base of the screens that show one mission. They load it when they open, not when the user returns from a profile. */
export abstract class MissionScreen<R extends 'MissionDetail' | 'LeaderboardMissionDetail'> extends NativeLoader<
  ScreenProps<R>
> {
  abstract override readonly store: ScreenStore;
  protected override readonly startsEmpty = true;
  /** Reads the route parameters. Null if they name no mission. */
  protected abstract wantedMission(): WantedMission | null;

  override onOpen() {
    const wanted = this.wantedMission();
    if (wanted) {
      this.props.navigation.setOptions({ title: wanted.title });
      void this.store.sendRequest(myOrganizationAction.loadCurrentUser);
      this.store.dispatch(missionRequest(wanted.id, { name: 'currentInfo' }));
    }
    // Renders the content at once, not after the opening transition.
    this.changeStatus();
  }
}
