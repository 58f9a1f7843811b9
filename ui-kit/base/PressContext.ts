import { createContext } from 'react';
import type { HostInstance } from 'react-native';

/** On phones, a `Touchable` tells here that it was pressed: the screen reader's focus returns there from a layer. */
export const PressContext = createContext<((control: HostInstance) => void) | null>(null);
