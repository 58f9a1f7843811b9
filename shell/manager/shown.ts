import type { ManagerState } from './managerSlices';

/** Whom a page shows: a member, a whole team, or with neither whoever is signed in. */
export interface Shown {
  userUId: string | null;
  teamUId: string | null;
}

type Choice = Pick<ManagerState['currentInfo'], 'activeTeamUId' | 'activeUserUId'>;

export function shownIn({ activeTeamUId, activeUserUId }: Choice): Shown {
  // The detail of a team's mission names the team as the one whose progress it holds.
  const isMember = !!activeUserUId && activeUserUId !== activeTeamUId;
  return { userUId: isMember ? activeUserUId : null, teamUId: activeTeamUId || null };
}

/** The kind of what is chosen; null for oneself. */
export function chosenIn(choice: Choice): 'member' | 'team' | null {
  const { userUId, teamUId } = shownIn(choice);
  return userUId ? 'member' : teamUId ? 'team' : null;
}
