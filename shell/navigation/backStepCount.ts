import type { NavigationState, PartialState } from '@react-navigation/native';

type State = NavigationState | PartialState<NavigationState>;

/**
 * Returns how often the back button has an effect: for screens above others, a tab other than home, and an open drawer.
 */
export function backStepCount(state: State | undefined): number {
  if (!state) return 0;
  const index = state.index ?? state.routes.length - 1;
  const ownSteps = state.history ? state.history.length - 1 : index;
  return ownSteps + backStepCount(state.routes[index]?.state);
}
