import { useStore } from 'react-redux';
import type { ScreenStore } from './createScreenStore';

/** The store of the page that something is drawn on. */
export const useScreenStore = <State>() => useStore() as unknown as ScreenStore<State>;

let focused: ScreenStore | null = null;

/** That of the page in front, for what is drawn above it. */
export const focusedStore = (): ScreenStore | null => focused;

export function setFocusedStore(store: ScreenStore | null): void {
  focused = store;
}
