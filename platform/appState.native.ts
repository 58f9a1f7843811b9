import { AppState } from 'react-native';
import type { AppStateName } from './appState';

export type { AppStateName } from './appState';

const nameOf = (state: string | null | undefined): AppStateName =>
  state === 'background' ? 'background' : state === 'inactive' ? 'inactive' : 'active';

export const currentAppState = (): AppStateName => nameOf(AppState.currentState);

export function onAppStateChange(listener: (state: AppStateName) => void): () => void {
  // React Native still calls a listener that another one has removed during the same event.
  let isOn = true;
  const subscription = AppState.addEventListener('change', (state) => isOn && listener(nameOf(state)));
  return () => {
    isOn = false;
    subscription.remove();
  };
}

export const onReturn = (listener: () => void) => onAppStateChange((state) => state === 'active' && listener());
