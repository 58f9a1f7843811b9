import { AppState } from 'react-native';
import type { AppStateName } from './appState';

export type { AppStateName } from './appState';

const nameOf = (state: string): AppStateName =>
  state === 'background' ? 'background' : state === 'inactive' ? 'inactive' : 'active';

export const currentAppState = (): AppStateName => nameOf(AppState.currentState);

export function onAppStateChange(listener: (state: AppStateName) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => listener(nameOf(state)));
  return () => subscription.remove();
}
