import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useEffect, useSyncExternalStore } from 'react';

/** Whether the screen around a component is the one that people see. True outside of screens, as in a dialog. */
export function useIsInFront(): boolean {
  const navigation = use(NavigationContext);
  const watch = useCallback(
    (onChange: () => void) => {
      const stops = [navigation?.addListener('focus', onChange), navigation?.addListener('blur', onChange)];
      return () => stops.forEach((stop) => stop?.());
    },
    [navigation],
  );
  const isInFront = () => navigation?.isFocused() ?? true;
  return useSyncExternalStore(watch, isInFront, isInFront);
}

/**
 * Starts something whenever the screen around a component comes to the front, and ends it when another one takes its
 * place. The component is not drawn again for that, however much it shows.
 */
export function useWhileInFront(start: () => () => void): void {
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
    const stops = [navigation?.addListener('focus', enter), navigation?.addListener('blur', leave)];
    if (navigation?.isFocused() ?? true) enter();
    return () => {
      leave();
      stops.forEach((stop) => stop?.());
    };
  }, [navigation, start]);
}
