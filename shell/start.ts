// Reads the response of a single sign-on from the browser's address, before React Navigation replaces that.
import '#/platform/singleSignOn';
// Keeps the launch screen until the first screen has rendered.
import '#/platform/launchScreen';
// Creates the live region now: screen readers only announce text that is added to an existing one.
import '#/platform/announce';
import { registerRootComponent } from 'expo';
import { unhandledMutationFailure } from '#/data/core';
import { startShakeReports } from '#/platform/shakeReports';
import { watchTimeZone } from '#/platform/timeZone';
import '#/ui-kit/screenHandle';
import { tenant } from '#/ui-kit/theme';
import { type Feature, setFeatures } from './Feature';
import { listenForLinks } from './links/deepLinks';
import { logPresses } from './logPresses';
import { prefetchFirstScreen } from './navigation/RootStack';
import { handlePushes } from './notifications/handlePushes';
import { Root } from './Root';

/** Starts the app with its features. */
export function start(features: readonly Feature[]): void {
  setFeatures(features);
  logPresses();
  watchTimeZone();
  if (tenant.hasShakeReports) startShakeReports();
  // The user can press a notification before anything has rendered.
  listenForLinks();
  handlePushes();
  unhandledMutationFailure.listen(({ refusal, screen }) => screen.showError({ refusal }));
  prefetchFirstScreen();
  registerRootComponent(Root);
}
