import type { ScreenStore } from '#/data/core';
import { NativeLoader } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationConst } from '#/data/organization';
import { systemConst } from '../systemConst';
import { managerChoice } from './managerChoice';
import type { ManagerState } from './managerSlices';

export type Chosen = 'member' | 'team' | null;

interface Navigated {
  navigation: { isFocused(): boolean; setOptions(options: { title: string }): void };
}

const meta = { name: 'currentInfo' };
const { setMissionParam } = myMechanicAction;
const { setActiveManagerMode, setActiveTeamUId, setActiveUserUId, setTeamMembers, loadCurrentUserTeams, loadTeamMembers } =
  myOrganizationAction;

/**
 * Base of screens on which a manager can look at one of their teams, or at one member of it, instead of at themselves.
 * The screen follows the manager's choice while it is in front, and catches up when it comes there: `setActiveUserUId`
 * and then `setActiveTeamUId` bring it into "currentInfo", and the screen's step for the latter loads what belongs to it.
 */
export abstract class ManagerScreen<P extends Navigated> extends NativeLoader<P> {
  abstract override readonly store: ScreenStore<ManagerState>;
  private didLoadTeams = false;

  /** The screen's title for a choice; screens without this one keep the title of their route. */
  managerTitle?(chosen: Chosen): string;

  override componentDidMount(): void {
    super.componentDidMount();
    this.stops.push(managerChoice.listen(() => this.props.navigation.isFocused() && this.follow()));
  }

  protected override comeIntoFocus(): void {
    super.comeIntoFocus();
    this.follow({ isReturning: true });
  }

  private follow({ isReturning = false } = {}): void {
    const { isManagerMode, teamUId, userUId } = managerChoice.get();
    const { activeTeamUId, activeUserUId } = this.store.getState().currentInfo;
    const isOtherTeam = teamUId !== (activeTeamUId || null);
    const isOther = isOtherTeam || userUId !== (activeUserUId || null);
    const { dispatch } = this.store;

    const title = this.managerTitle?.(userUId ? 'member' : teamUId ? 'team' : null);
    if (title !== undefined) this.props.navigation.setOptions({ title });
    dispatch(setActiveManagerMode.trigger(isManagerMode && systemConst.isManagerAccount, meta));
    if (systemConst.isManagerAccount) this.loadTeams();
    // The figures of the last one must not stand under the name of the next.
    if (isOther && teamUId) dispatch(setMissionParam.trigger(null, meta));
    if (isOtherTeam) dispatch(setTeamMembers.trigger(null, meta));
    dispatch(setActiveUserUId.trigger(userUId, meta));
    dispatch(setActiveTeamUId.trigger(teamUId, meta));
    if (teamUId && (isOtherTeam || isReturning)) {
      dispatch(loadTeamMembers.trigger({ ManagedPartyUId: teamUId, Expand: 'TAX' }, meta));
    }
  }

  /** Once for each time that the screen is opened, and again when that has failed. */
  private loadTeams(): void {
    const { teams, actionStatuses } = this.store.getState().currentInfo;
    if ((this.didLoadTeams && teams) || actionStatuses[myOrganizationConst.LoadCurrentUserTeams]) return;
    this.didLoadTeams = true;
    this.store.dispatch(loadCurrentUserTeams.trigger(null, meta));
  }
}
