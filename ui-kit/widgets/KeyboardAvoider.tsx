import type { ReactNode } from 'react';

export interface KeyboardAvoiderProps {
  children: ReactNode;
}

/** Fills its place, and leaves room below its content for the keyboard of whoever types in there. Browsers do so themselves. */
export const KeyboardAvoider = ({ children }: KeyboardAvoiderProps) => children;
