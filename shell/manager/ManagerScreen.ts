import type { ScreenStore, StateOf } from '#/data/core';
import { NativeLoader } from '#/data/core';
import { myOrganizationAction, myOrganizationConst } from '#/data/organization';
import { navigationRef } from '#/ui-kit/navigation';
import { systemConst } from '../systemConst';
import type { managerSlices } from './managerSlices';

interface ManagerState {
  currentInfo: StateOf<{ of: typeof managerSlices }>['of'];
}

export type Chosen = 'member' | 'team' | null;

interface Navigated {
  navigation: { isFocused(): boolean; setOptions(options: { title: string }): void };
}

/**
 * Base of screens on which a manager can look at one of their teams, or at one member of it, instead of at
 * themselves. The choice is made with the `ManagerButton` of any such screen and holds for all of them: it lies in
 * `systemConst`, and `checkManagerStatus` brings it into the screen's own store. There the screen's steps for
 * `setActiveTeamUId` and `setActiveUserUId` load what belongs to the choice.
 */
export abstract class ManagerScreen<P extends Navigated> extends NativeLoader<P> {
  abstract override readonly store: ScreenStore<ManagerState>;
  private didLoadTeams = false;

  /** The screen's title for a choice; screens without this one keep the title of their route. */
  managerTitle?(chosen: Chosen): string;

  override componentDidMount(): void {
    super.componentDidMount();
    // The drawer's switch for team mode writes a parameter into the open route, and nothing else tells of it.
    this.stops.push(navigationRef.addListener('state', () => this.hasOtherChoice() && this.checkManagerStatus()));
  }

  private hasOtherChoice(): boolean {
    const { isManagerMode, activeTeamUId, activeUserUId } = this.store.getState().currentInfo;
    const { isManagerAccount, managerModeActive, teamUId, teamUserUId } = systemConst;
    if (!this.props.navigation.isFocused() || !isManagerAccount) return false;
    return (
      isManagerMode !== managerModeActive ||
      (activeTeamUId || null) !== teamUId ||
      (!!this.managerTitle && (activeUserUId || null) !== teamUserUId)
    );
  }

  checkManagerStatus(): void {
    const { setActiveManagerMode, setActiveTeamUId, setActiveUserUId } = myOrganizationAction;
    const { store } = this;
    const name = 'currentInfo';

    if (systemConst.isManagerAccount) {
      store.dispatch(setActiveManagerMode.triggerWithName(name, systemConst.managerModeActive));
      this.loadTeams();
    } else Object.assign(systemConst, { teamUId: null, teamUserUId: null });

    const { teamUId, teamUserUId } = systemConst;
    const title = this.managerTitle?.(teamUserUId ? 'member' : teamUId ? 'team' : null);
    if (title !== undefined) this.props.navigation.setOptions({ title });

    // The member first: a team that finds one chosen loads its members only. Without a member the last one must go,
    // or the team's page would still show them.
    if (teamUserUId || this.managerTitle) {
      store.dispatch(setActiveUserUId.triggerWithName(name, teamUserUId));
    }
    store.dispatch(setActiveTeamUId.triggerWithName(name, teamUId));
  }

  /** Once for each time that the screen is opened, and again when that has failed. */
  private loadTeams(): void {
    const { teams, actionStatuses } = this.store.getState().currentInfo;
    if ((this.didLoadTeams && teams) || actionStatuses[myOrganizationConst.LoadCurrentUserTeams]) return;
    this.didLoadTeams = true;
    this.store.dispatch(myOrganizationAction.loadCurrentUserTeams.triggerWithName('currentInfo'));
  }
}
