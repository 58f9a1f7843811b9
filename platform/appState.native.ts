import { addNetworkStateListener, type NetworkState } from 'expo-network';
import { AppState } from 'react-native';
import type { AppStateName } from './appState';
import { createEmitter } from './createEmitter';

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

// Without a signal, Android can keep the connection and only report that the internet is out of reach. Some companies
// block the test for that, so their networks never count as reachable. A new connection is enough there.
const { listen: onConnected, emit: notifyConnected } = createEmitter();
let network: NetworkState = {};
addNetworkStateListener((next) => {
  const isNew = next.type !== network.type || (next.isInternetReachable && !network.isInternetReachable);
  network = next;
  if (next.isConnected && isNew && currentAppState() === 'active') notifyConnected();
});

/** Calls `listener` when the user comes back to the app, and when the phone is online again or on another network. */
export function onReturn(listener: () => void): () => void {
  const stop = onAppStateChange((state) => state === 'active' && listener());
  const stopWatching = onConnected(listener);
  return () => {
    stop();
    stopWatching();
  };
}
