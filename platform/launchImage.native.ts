import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

// The first screen takes it away; by itself it would go before anybody knows which screen that is.
void preventAutoHideAsync().catch(() => false);

/** Takes the picture away that a phone shows while the application starts. */
export function hideLaunchImage(): void {
  void hideAsync().catch(() => false);
}
