import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

// The first screen hides it. By default it disappears before the app knows which screen to show.
void preventAutoHideAsync().catch(() => false);

let isShown = true;

/** Whether the launch screen still covers the app. */
export const isLaunchImageShown = (): boolean => isShown;

/** Hides the picture that covers the app while it starts. */
export function hideLaunchScreen(): void {
  isShown = false;
  void hideAsync().catch(() => false);
}
