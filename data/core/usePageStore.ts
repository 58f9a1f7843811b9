import { useStore } from 'react-redux';
import type { ScreenStore } from './createScreenStore';

/** The store of the page that something is drawn on. */
export const usePageStore = <State>() => useStore() as unknown as ScreenStore<State>;
