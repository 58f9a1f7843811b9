import type { ReactNode } from 'react';

export interface KeyboardAvoiderProps {
  children: ReactNode;
}

/** Keeps its content above the keyboard. Browsers do that by themselves. */
export const KeyboardAvoider = ({ children }: KeyboardAvoiderProps) => children;
