import type { Party } from '#/data/records';
import { useAtomValue, atom } from '#/platform/atom';

/** The team or member that a manager views instead of themselves while team mode is on. */
export interface ManagerChoice {
  readonly isManagerMode: boolean;
  readonly team: Party | null;
  readonly member: Party | null;
}

/**
 * Whether the signed-in user manages a team in this app. The roles may arrive after the first screens have rendered.
 */
export const isManager = atom(false);

export const viewingSelf: ManagerChoice = { isManagerMode: false, team: null, member: null };
const choice = atom(viewingSelf);

const idsOf = ({ isManagerMode, team, member }: ManagerChoice) =>
  `${isManagerMode} ${team?.PartyUId} ${member?.PartyUId}`;

/** Holds the choice, which applies to all screens. */
export const managerChoice = {
  ...choice,

  /** Turning team mode on or off resets team and member. Choosing a team resets the member. */
  set(change: Partial<ManagerChoice>): void {
    const current = choice.get();
    const base = 'isManagerMode' in change ? viewingSelf : { ...current, ...('team' in change && { member: null }) };
    const next = { ...base, ...change };
    if (idsOf(next) !== idsOf(current)) choice.set(next);
  },

  /** Shows managers themselves again. Team mode stays on. */
  clear(): void {
    managerChoice.set({ team: null });
  },
};

/** For components that show the choice itself. Screens extend `ManagerScreen` and find it in their store. */
export const useManagerChoice = (): ManagerChoice => useAtomValue(choice);
