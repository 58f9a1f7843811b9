import { tokenClaims } from '#/data/core';
import { analytics } from '#/platform/analytics';
import { setScreenSigns } from '#/platform/statusBarStyle';
import { activeRouteName, navigationRef } from '#/ui-kit/navigation';
import { tenant } from '#/ui-kit/theme';
import { setCurrentRoute } from './links/deepLinks';
import { currentRoot } from './routes/currentRoot';
import { showTenantTheme } from './session/showTenantTheme';
import { isImpersonating } from './session/startRules';

export interface RouteChange {
  route: string;
  previous: string | null;
}
type RouteListener = (change: RouteChange) => void;

const listeners = new Set<RouteListener>();
let previous: string | null = null;
let opened: RouteChange | null = null;

/** Tells of the pages that open, beginning with the present one. Returns the function that ends it. */
export function onRouteChange(listener: RouteListener): () => void {
  if (opened) listener(opened);
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

function handleNavigation() {
  const route = activeRouteName();
  // For a moment "Main" stands alone, before its drawer and tabs have told which page is open.
  if (!route || route === 'Main') return;
  const change = { route, previous };
  if (route !== previous) {
    opened = change;
    analytics.screenView(route);
  }
  previous = route;
  if (currentRoot === 'T') showTenantTheme(tokenClaims());
  for (const listener of listeners) listener(change);
  setCurrentRoute(route);
  const hasDarkToolbar = route === 'Index' && !(currentRoot === 'T' && tenant.hasLightHomeToolbar);
  // The banner about acting as somebody else is dark on every page.
  setScreenSigns(hasDarkToolbar || isImpersonating() ? 'light' : 'dark');
}

/** Keeps the shell informed about the page that is open. Call it once the navigation container is ready. */
export function trackRoutes(): () => void {
  previous = activeRouteName() ?? null;
  return navigationRef.addListener('state', handleNavigation);
}
