import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useEffect, useSyncExternalStore } from 'react';

/** Tells whether the screen around the component is focused. True outside of screens, as in a dialog. */
export function useIsScreenFocused(): boolean {
  const navigation = use(NavigationContext);
  const subscribe = useCallback(
    (onChange: () => void) => {
      const cleanups = [navigation?.addListener('focus', onChange), navigation?.addListener('blur', onChange)];
      return () => cleanups.forEach((stop) => stop?.());
    },
    [navigation],
  );
  const isFocused = () => navigation?.isFocused() ?? true;
  return useSyncExternalStore(subscribe, isFocused, isFocused);
}

/**
 * Runs `start` when the screen around the component gains focus, and the returned function when it loses it. Like
 * `useFocusEffect` of React Navigation, but also works outside of screens, which count as focused.
 */
export function useScreenFocusEffect(start: () => () => void): void {
  const navigation = use(NavigationContext);
  useEffect(() => {
    let cleanup: (() => void) | undefined;
    const handleBlur = () => {
      cleanup?.();
      cleanup = undefined;
    };
    const handleFocus = () => {
      handleBlur();
      cleanup = start();
    };
    const subscriptions = [navigation?.addListener('focus', handleFocus), navigation?.addListener('blur', handleBlur)];
    if (navigation?.isFocused() ?? true) handleFocus();
    return () => {
      handleBlur();
      subscriptions.forEach((stop) => stop?.());
    };
  }, [navigation, start]);
}
