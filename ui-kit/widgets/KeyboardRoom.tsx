import type { ReactNode } from 'react';

export interface KeyboardRoomProps {
  children: ReactNode;
}

/** Fills its place, and leaves room below its content for the keyboard of whoever types in there. Browsers do so themselves. */
export const KeyboardRoom = ({ children }: KeyboardRoomProps) => children;
