import { createContext, type ReactNode, use, useMemo } from 'react';
import { View } from 'react-native';
import { type EdgeInsets, SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFontScale, useScreenSize } from '#/platform/screen';

const Window = createContext<EdgeInsets | null>(null);

/** Keeps what the whole window has at its edges, for the layers that lie over all of it. */
export const WindowInsetsProvider = ({ children }: { children: ReactNode }) => (
  <Window value={useSafeAreaInsets()}>{children}</Window>
);

const none: EdgeInsets = { top: 0, right: 0, bottom: 0, left: 0 };

/** What the phone's own bars take of the whole window, wherever somebody asks. */
export const useWindowInsets = (): EdgeInsets => use(Window) ?? none;

/** How high the screen is between those bars, in points of its letters: of larger ones, fewer lines fit there. */
export function useVisibleHeight(): number {
  const { top, bottom } = useWindowInsets();
  return (useScreenSize().height - top - bottom) / useFontScale();
}

/** For a window of its own: it reaches all edges, wherever it was opened from. */
export function WindowSafeArea({ children }: { children: ReactNode }) {
  const whole = use(Window);
  return whole ? <SafeAreaInsetsContext value={whole}>{children}</SafeAreaInsetsContext> : children;
}

/** For what need not keep clear of the phone's bar at the foot, because something around it does, such as the tabs. */
export function WithoutBottomInset({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const left = useMemo(() => ({ ...insets, bottom: 0 }), [insets]);
  return <SafeAreaInsetsContext value={left}>{children}</SafeAreaInsetsContext>;
}

/** Phones draw their own buttons, or the line to swipe by, over the foot of the screen: nothing of the page lies there. */
export function SafeAreaBottom({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={{ flex: 1, paddingBottom: bottom }}>
      <WithoutBottomInset>{children}</WithoutBottomInset>
    </View>
  );
}
