import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

// The first screen takes it away; by itself it would go before anybody knows which screen that is.
void preventAutoHideAsync().catch(() => false);

let isShown = true;

/** Whether the launch image still covers the app. */
export const isLaunchImageShown = (): boolean => isShown;

/** Takes the picture away that a phone shows while the application starts. */
export function hideLaunchScreen(): void {
  isShown = false;
  void hideAsync().catch(() => false);
}
