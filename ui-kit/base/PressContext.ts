import { createContext } from 'react';
import type { HostInstance } from 'react-native';

/** On phones, `Touchable` reports presses here. The screen reader's focus returns to that control after a layer. */
export const PressContext = createContext<((control: HostInstance) => void) | null>(null);
