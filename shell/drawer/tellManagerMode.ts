import { CommonActions } from '@react-navigation/native';
import { navigationRef } from '#/ui-kit/navigation';

// Once manager mode has been on, every page hears when it changes.
let wasOn = false;

/**
 * Screens look at manager mode again when the navigation state changes and their route has parameters; this
 * brings both about.
 */
export function tellManagerMode(isActive: boolean): void {
  wasOn ||= isActive;
  const route = wasOn && navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
  if (!route) return;
  const params = { ...(route.params as object | undefined), managerStatus: isActive };
  navigationRef.dispatch({ ...CommonActions.setParams(params), source: route.key });
}
