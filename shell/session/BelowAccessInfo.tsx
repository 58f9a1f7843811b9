import { type ReactNode, useMemo } from 'react';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAtomValue, atom } from '#/platform/atom';

export const isImpersonationBannerShown = atom(false);

/** Removes the top inset while the impersonation banner is shown, because the banner already covers the status bar. */
export function BelowAccessInfo({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const isBelow = useAtomValue(isImpersonationBannerShown);
  const left = useMemo(() => (isBelow ? { ...insets, top: 0 } : insets), [isBelow, insets]);
  return <SafeAreaInsetsContext.Provider value={left}>{children}</SafeAreaInsetsContext.Provider>;
}
