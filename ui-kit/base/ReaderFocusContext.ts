import { createContext } from 'react';
import type { HostInstance } from 'react-native';

/**
 * On phones, sets what a screen reader focuses when the layer around it opens, or is on top again. `Touchable` reports
 * presses here, so that the focus returns to the pressed control.
 */
export const ReaderFocusContext = createContext<((control: HostInstance) => void) | null>(null);
