import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useEffect, useSyncExternalStore } from 'react';

/** Whether the screen around a component is the one that people see. True outside of screens, as in a dialog. */
export function useIsScreenFocused(): boolean {
  const navigation = use(NavigationContext);
  const watch = useCallback(
    (onChange: () => void) => {
      const cleanups = [navigation?.addListener('focus', onChange), navigation?.addListener('blur', onChange)];
      return () => cleanups.forEach((stop) => stop?.());
    },
    [navigation],
  );
  const isFocused = () => navigation?.isFocused() ?? true;
  return useSyncExternalStore(watch, isFocused, isFocused);
}

/**
 * Starts something whenever the screen around a component comes to the front, and ends it when another one takes its
 * place. The component is not drawn again for that, however much it shows.
 */
export function useScreenFocusEffect(start: () => () => void): void {
  const navigation = use(NavigationContext);
  useEffect(() => {
    let end: (() => void) | undefined;
    const leave = () => {
      end?.();
      end = undefined;
    };
    const enter = () => {
      leave();
      end = start();
    };
    const cleanups = [navigation?.addListener('focus', enter), navigation?.addListener('blur', leave)];
    if (navigation?.isFocused() ?? true) enter();
    return () => {
      leave();
      cleanups.forEach((stop) => stop?.());
    };
  }, [navigation, start]);
}
