import type { NavigationState, PartialState } from '@react-navigation/native';

type State = NavigationState | PartialState<NavigationState>;

/** How often "back" does something: screens above others, a tab away from home, an open drawer. */
export function backStepCount(state: State | undefined): number {
  if (!state) return 0;
  const index = state.index ?? state.routes.length - 1;
  const own = state.history ? state.history.length - 1 : index;
  return own + backStepCount(state.routes[index]?.state);
}
