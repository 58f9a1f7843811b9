import { addNetworkStateListener } from 'expo-network';
import { AppState } from 'react-native';
import type { AppStateName } from './appState';
import { atom } from './atom';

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

/** The type of the connection, or null while there is none. It can change from Wi-Fi to mobile data without a gap. */
const connection = atom<string | null>(null);
addNetworkStateListener(({ isConnected, type }) => connection.set((isConnected && type) || null));

/** Calls `listener` when the user comes back to the app, and when the phone is online again or on another network. */
export function onReturn(listener: () => void): () => void {
  const stop = onAppStateChange((state) => state === 'active' && listener());
  const stopWatching = connection.listen(() => connection.get() && currentAppState() === 'active' && listener());
  return () => {
    stop();
    stopWatching();
  };
}
