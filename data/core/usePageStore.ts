import { useStore } from 'react-redux';
import type { ScreenStore } from './createScreenStore';

/** The store of the page that something is drawn on. */
export const usePageStore = <State>() => useStore() as unknown as ScreenStore<State>;

let inFront: ScreenStore | null = null;

/** That of the page in front, for what is drawn above it. */
export const storeInFront = (): ScreenStore | null => inFront;

export function putInFront(store: ScreenStore | null): void {
  inFront = store;
}
