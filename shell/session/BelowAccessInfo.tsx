import { type ReactNode, useMemo } from 'react';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAtomValue, atom } from '#/platform/atom';

export const isImpersonationBannerShown = atom(false);

/** Removes the top inset while the impersonation banner is shown, because the banner already covers the status bar. */
export function BelowAccessInfo({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const hasBanner = useAtomValue(isImpersonationBannerShown);
  const remainingInsets = useMemo(() => (hasBanner ? { ...insets, top: 0 } : insets), [hasBanner, insets]);
  return <SafeAreaInsetsContext.Provider value={remainingInsets}>{children}</SafeAreaInsetsContext.Provider>;
}
