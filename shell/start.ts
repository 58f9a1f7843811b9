// The identity provider's answer stands in the page's address only until navigation writes its own there.
import '#/platform/singleSignOn';
// Keeps the launch picture until the first screen stands.
import '#/platform/launchScreen';
// Screen readers only tell what is added to a place that was there before.
import '#/platform/announce';
import { registerRootComponent } from 'expo';
import { unhandledMutationFailure } from '#/data/core';
import { watchTimeZone } from '#/platform/timeZone';
import '#/ui-kit/screenHandle';
import { type Feature, setFeatures } from './Feature';
import { listenForLinks } from './links/deepLinks';
import { logPresses } from './logPresses';
import { prefetchFirstScreen } from './navigation/RootStack';
import { handlePushes } from './notifications/handlePushes';
import { Root } from './Root';

/** The application, with what its features put into the shell. */
export function start(features: readonly Feature[]): void {
  setFeatures(features);
  logPresses();
  watchTimeZone();
  // A notification can be pressed before there is a page.
  listenForLinks();
  handlePushes();
  unhandledMutationFailure.listen(({ refusal, screen }) => screen.showError({ refusal }));
  prefetchFirstScreen();
  registerRootComponent(Root);
}
