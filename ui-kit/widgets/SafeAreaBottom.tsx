import { createContext, type ReactNode, use, useMemo } from 'react';
import { View } from 'react-native';
import { type EdgeInsets, SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFontScale, useScreenSize } from '#/platform/screen';

const WindowInsetsContext = createContext<EdgeInsets | null>(null);

/** Passes the insets of the whole window to layers, since screens change the usual ones for their content. */
export const WindowInsetsProvider = ({ children }: { children: ReactNode }) => (
  <WindowInsetsContext value={useSafeAreaInsets()}>{children}</WindowInsetsContext>
);

const noInsets: EdgeInsets = { top: 0, right: 0, bottom: 0, left: 0 };

/** Returns the insets of the whole window, even where a parent has applied some of them already. */
export const useWindowInsets = (): EdgeInsets => use(WindowInsetsContext) ?? noInsets;

/** Returns the height between the system bars, divided by the font scale: with larger letters, less fits in. */
export function useVisibleHeight(): number {
  const { top, bottom } = useWindowInsets();
  return (useScreenSize().height - top - bottom) / useFontScale();
}

/** Gives a layer the insets of the whole window, which it covers wherever it was opened. */
export function WindowSafeArea({ children }: { children: ReactNode }) {
  const insets = use(WindowInsetsContext);
  return insets ? <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext> : children;
}

/** Removes the bottom inset for children above something that has applied it already, such as the tab bar. */
export function WithoutBottomInset({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const withoutBottom = useMemo(() => ({ ...insets, bottom: 0 }), [insets]);
  return <SafeAreaInsetsContext value={withoutBottom}>{children}</SafeAreaInsetsContext>;
}

/** Keeps its children above the navigation bar of Android or the home indicator of iOS. */
export function SafeAreaBottom({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={{ flex: 1, paddingBottom: bottom }}>
      <WithoutBottomInset>{children}</WithoutBottomInset>
    </View>
  );
}
