import type { NavigationState, PartialState } from '@react-navigation/native';
import { buildThemeKey } from '#/config/theme-key';
import { browserHistory } from '#/platform/browserHistory';
import { testHooks } from '#/platform/testHooks';
import { navigate, navigationRef } from '#/ui-kit/navigation';
import { backStepCount } from './backStepCount';

function handleEscape(event: KeyboardEvent) {
  // An open drawer would handle the same key and close, too.
  if (event.key === 'Escape' && browserHistory?.closeTopLayer()) event.stopPropagation();
}

function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

type State = NavigationState | PartialState<NavigationState>;

/** A tab is named by its own route, not by the screen inside it. */
function nameInAddress({ type, index, routes }: State): string {
  const route = routes[index ?? routes.length - 1];
  return route?.state && type !== 'tab' ? nameInAddress(route.state) : (route?.name ?? '');
}

// The address contains only the route name, because parameters can be private.
function updateAddress() {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  const name = state ? nameInAddress(state) : '';
  // "Main" is the current route until its drawer and tabs have mounted.
  if (name === 'Main') return;
  const key = buildThemeKey();
  const address = `${key && `/${key}`}/${name === 'Splash' ? '' : name}`;
  browserHistory?.show(backStepCount(state), address);
}

/** Connects the browser's back button and address bar to the navigation. Returns a function that disconnects them. */
export function syncBrowserHistory(): () => void {
  if (!browserHistory) return () => undefined;
  testHooks.brelliumOpen = navigate;
  const cleanups = [browserHistory.start(goBack), navigationRef.addListener('state', updateAddress)];
  // Not on the window: there, `lockKeyboard` must be able to stop the key first, whichever listener was added earlier.
  document.addEventListener('keyup', handleEscape, true);
  cleanups.push(() => document.removeEventListener('keyup', handleEscape, true));
  updateAddress();
  return () => cleanups.forEach((stop) => stop());
}
