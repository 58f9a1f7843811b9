import { useSyncExternalStore } from 'react';
import { activeRouteName, navigationRef } from './navigation';

const watch = (listener: () => void) => navigationRef.addListener('state', listener);

/** Returns the name of the open screen. Also works outside of screens. */
export const useActiveRouteName = (): string | undefined =>
  useSyncExternalStore(watch, activeRouteName, activeRouteName);
