import { createContext } from 'react';

/** What a list needs to know about the sheet around it. */
export interface Host {
  /** True while a gesture moves the sheet: the list doesn't scroll then. */
  isLocked: boolean;
}

export const ScrollHost = createContext<Host | null>(null);
