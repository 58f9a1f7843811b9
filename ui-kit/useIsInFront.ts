import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useSyncExternalStore } from 'react';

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
