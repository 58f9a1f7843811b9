import { type ReactNode, useMemo, useSyncExternalStore } from 'react';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

let isBannerShown = false;
const listeners = new Set<() => void>();

export function setBannerShown(isShown: boolean): void {
  isBannerShown = isShown;
  listeners.forEach((listener) => listener());
}

function watch(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** What lies below the banner about acting as somebody else, which itself keeps clear of the phone's status bar. */
export function BelowAccessInfo({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const isBelow = useSyncExternalStore(watch, () => isBannerShown);
  const left = useMemo(() => (isBelow ? { ...insets, top: 0 } : insets), [isBelow, insets]);
  return <SafeAreaInsetsContext.Provider value={left}>{children}</SafeAreaInsetsContext.Provider>;
}
