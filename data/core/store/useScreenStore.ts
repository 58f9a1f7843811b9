import { useStore } from 'react-redux';
import type { ScreenStore } from './screenStore';

/** Returns the store of the screen around a component. */
export const useScreenStore = <State>() => useStore() as unknown as ScreenStore<State>;

let focused: ScreenStore | null = null;

/** Returns the store of the focused screen, for dialogs and screens above it. */
export const focusedStore = (): ScreenStore | null => focused;

export function setFocusedStore(store: ScreenStore | null): void {
  focused = store;
}
