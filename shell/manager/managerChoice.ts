import { useSyncExternalStore } from 'react';

/** At whom a manager looks instead of at themselves, while team mode is on: one of their teams, or a member of it. */
export interface ManagerChoice {
  readonly isManagerMode: boolean;
  readonly teamUId: string | null;
  readonly userUId: string | null;
}

const oneself: ManagerChoice = { isManagerMode: false, teamUId: null, userUId: null };
const listeners = new Set<() => void>();
let current = oneself;

/** The one place that holds the choice. It is made with the `ManagerButton` of any page and holds for all of them. */
export const managerChoice = {
  get: (): ManagerChoice => current,

  /** Who turns team mode on or off starts with themselves, and who turns to a team with all of it. */
  set(change: Partial<ManagerChoice>): void {
    const kept = 'isManagerMode' in change ? oneself : { ...current, ...('teamUId' in change && { userUId: null }) };
    const next = { ...kept, ...change };
    if (next.isManagerMode === current.isManagerMode && next.teamUId === current.teamUId && next.userUId === current.userUId) {
      return;
    }
    current = next;
    listeners.forEach((listener) => listener());
  },

  /** Returns the function that ends it. */
  listen(listener: () => void): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};

/** For what shows the choice itself. Pages extend `ManagerScreen` and find it in their store. */
export const useManagerChoice = (): ManagerChoice =>
  useSyncExternalStore(managerChoice.listen, managerChoice.get, managerChoice.get);
