import type { ScreenStore } from '#/data/core';
import { NativeLoader } from '#/data/core';
import { myOrganizationAction } from '#/data/organization';
import { systemConst } from '../systemConst';
import { managerChoice } from './managerChoice';
import type { ManagerState } from './managerSlices';

export type Chosen = 'member' | 'team' | null;

interface Navigated {
  navigation: { isFocused(): boolean; setOptions(options: { title: string }): void };
}

const { setActiveManagerMode, setActiveTeamUId, setActiveUserUId, loadCurrentUserTeams, loadTeamMembers } =
  myOrganizationAction;

/**
 * Base of screens on which a manager can look at one of their teams, or at one member of it, instead of at themselves.
 * The screen follows the manager's choice while it is in front, and catches up when it comes there: `setActiveUserUId`
 * and then `setActiveTeamUId` bring it into "currentInfo", and the screen's step for the latter loads what belongs to it.
 *
 * Whatever stands on such a page belongs to the name beside the round button. A piece that can't show a team, or nobody
 * but oneself, says so: `ofPersons(Piece)`, `ofOneself(Piece)`.
 */
export abstract class ManagerScreen<P extends Navigated> extends NativeLoader<P> {
  abstract override readonly store: ScreenStore<ManagerState>;

  /** The screen's title for a choice; screens without this one keep the title of their route. */
  managerTitle?(chosen: Chosen): string;

  override componentDidMount(): void {
    super.componentDidMount();
    this.stops.push(managerChoice.listen(() => this.props.navigation.isFocused() && this.follow()));
  }

  protected override comeIntoFocus(): void {
    super.comeIntoFocus();
    this.follow();
  }

  private follow(): void {
    const { isManagerMode, teamUId, userUId } = managerChoice.get();
    const info = this.store.getState().currentInfo;
    const { ask, set } = this.store.in('currentInfo');
    set(setActiveManagerMode, isManagerMode && systemConst.isManagerAccount);
    const areTeamsComing = !!info.actionStatuses[loadCurrentUserTeams.rootType];
    if (systemConst.isManagerAccount && !info.teams && !areTeamsComing) void ask(loadCurrentUserTeams);
    set(setActiveUserUId, userUId);
    set(setActiveTeamUId, teamUId);
    const title = this.managerTitle?.(userUId ? 'member' : teamUId ? 'team' : null);
    if (title !== undefined) this.props.navigation.setOptions({ title });
    if (teamUId && (teamUId !== info.activeTeamUId || !info.teamMembers)) {
      void ask(loadTeamMembers, { ManagedPartyUId: teamUId, Expand: 'TAX' });
    }
  }
}
