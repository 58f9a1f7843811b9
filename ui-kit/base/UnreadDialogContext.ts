import { createContext } from 'react';

/**
 * In a dialog that has only just appeared, the function that closes it. Buttons that do anything else ignore touches
 * until this is null: they were meant for what was there before.
 */
export const UnreadDialogContext = createContext<(() => void) | null>(null);
