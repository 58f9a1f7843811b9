import type { NavigationState, PartialState } from '@react-navigation/native';
import { sumOf } from '#/data/core';

type State = NavigationState | PartialState<NavigationState>;

/**
 * Returns how often the back button has an effect: for screens above others, a tab other than home, and an open drawer.
 */
export function backStepCount(state: State | undefined): number {
  if (!state) return 0;
  const index = state.index ?? state.routes.length - 1;
  // Only tabs and the drawer have a history.
  if (state.history) return state.history.length - 1 + backStepCount(state.routes[index]?.state);
  // The tab below a screen stays open, and closing it is a step of its own.
  return index + sumOf(state.routes.slice(0, index + 1).map((route) => backStepCount(route.state)));
}
