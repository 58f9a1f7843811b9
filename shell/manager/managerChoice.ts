import type { Party } from '#/data/records';
import { useAtomValue, atom } from '#/platform/atom';

/** At whom a manager looks instead of at themselves, while team mode is on: one of their teams, or a member of it. */
export interface ManagerChoice {
  readonly isManagerMode: boolean;
  readonly team: Party | null;
  readonly member: Party | null;
}

/** Whether whoever is signed in leads people here. Their roles may come after the first pages. */
export const isManager = atom(false);

export const viewingSelf: ManagerChoice = { isManagerMode: false, team: null, member: null };
const choice = atom(viewingSelf);

const idsOf = ({ isManagerMode, team, member }: ManagerChoice) =>
  `${isManagerMode} ${team?.PartyUId} ${member?.PartyUId}`;

/** The one place that holds the choice. It is made with the `ManagerButton` of any page and holds for all of them. */
export const managerChoice = {
  ...choice,

  /** Who turns team mode on or off starts with themselves, and who turns to a team with all of it. */
  set(change: Partial<ManagerChoice>): void {
    const current = choice.get();
    const kept = 'isManagerMode' in change ? viewingSelf : { ...current, ...('team' in change && { member: null }) };
    const next = { ...kept, ...change };
    if (idsOf(next) !== idsOf(current)) choice.set(next);
  },
};

/** For what shows the choice itself. Pages extend `ManagerScreen` and find it in their store. */
export const useManagerChoice = (): ManagerChoice => useAtomValue(choice);
