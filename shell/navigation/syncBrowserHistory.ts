import type { NavigationState, PartialState } from '@react-navigation/native';
import { buildThemeKey } from '#/config/theme-key';
import { browserHistory } from '#/platform/browserHistory';
import { testPage } from '#/platform/testPage';
import { navigate, navigationRef } from '#/ui-kit/navigation';
import { backStepCount } from './backStepCount';

function closeByKey(event: KeyboardEvent) {
  // An open drawer would otherwise take the same key and close as well.
  if (event.key === 'Escape' && browserHistory?.uncover()) event.stopPropagation();
}

function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

type State = NavigationState | PartialState<NavigationState>;

/** A tab goes by its own name, whatever it shows. */
function nameInAddress({ type, index, routes }: State): string {
  const route = routes[index ?? routes.length - 1];
  return route?.state && type !== 'tab' ? nameInAddress(route.state) : (route?.name ?? '');
}

// The address names the page and nothing else: parameters may hold what is nobody else's business.
function show() {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  const name = state ? nameInAddress(state) : '';
  // For a moment "Main" stands alone, before its drawer and tabs have told which page is open.
  if (name === 'Main') return;
  const key = buildThemeKey();
  const address = `${key && `/${key}`}/${name === 'Splash' ? '' : name}`;
  browserHistory?.show(backStepCount(state), address);
}

/** Ties the browser's back button and address bar to what is shown. Returns the function that ends it. */
export function syncBrowserHistory(): () => void {
  if (!browserHistory) return () => undefined;
  testPage.brelliumOpen = navigate;
  const cleanups = [browserHistory.start(goBack), navigationRef.addListener('state', show)];
  // Not on the window: while a page is locked, the key is held back there, whenever that began to listen.
  document.addEventListener('keyup', closeByKey, true);
  cleanups.push(() => document.removeEventListener('keyup', closeByKey, true));
  show();
  return () => cleanups.forEach((stop) => stop());
}
