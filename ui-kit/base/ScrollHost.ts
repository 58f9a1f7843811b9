import { createContext } from 'react';

/** What a list must know of the sheet that it lies in. */
export interface Host {
  /** A movement of the finger belongs to the sheet and not to the list. */
  isLocked: boolean;
}

export const ScrollHost = createContext<Host | null>(null);
