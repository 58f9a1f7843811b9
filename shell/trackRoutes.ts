import { tokenClaims } from '#/data/core';
import { analytics } from '#/platform/analytics';
import { setStatusBarIconColor } from '#/platform/statusBarStyle';
import { activeRouteName, navigationRef } from '#/ui-kit/navigation';
import { tenant } from '#/ui-kit/theme';
import { setCurrentRoute } from './links/deepLinks';
import { currentRoot } from './routes/currentRoot';
import { isImpersonating } from './session/isImpersonating';
import { showTenantTheme } from './session/showTenantTheme';

export interface RouteChange {
  route: string;
  previous: string | null;
}
type RouteListener = (change: RouteChange) => void;

const listeners = new Set<RouteListener>();
let previous: string | null = null;
let lastOpened: RouteChange | null = null;

/**
 * Reports the route that was opened last, and then the current one after each navigation change, even if it is still the
 * same. Returns a function that stops listening.
 */
export function onRouteChange(listener: RouteListener): () => void {
  if (lastOpened) listener(lastOpened);
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

function handleNavigation() {
  const route = activeRouteName();
  // "Main" is the current route until its drawer and tabs have mounted.
  if (!route || route === 'Main') return;
  const change = { route, previous };
  if (route !== previous) {
    lastOpened = change;
    analytics.screenView(route);
  }
  previous = route;
  if (currentRoot === 'T') showTenantTheme(tokenClaims());
  for (const listener of listeners) listener(change);
  setCurrentRoute(route);
  const hasDarkToolbar = route === 'Index' && !(currentRoot === 'T' && tenant.hasLightHomeToolbar);
  // The impersonation banner is dark on every screen.
  setStatusBarIconColor(hasDarkToolbar || isImpersonating() ? 'light' : 'dark');
}

/** Starts to report routes. Call this once the navigation container is ready. */
export function trackRoutes(): () => void {
  previous = activeRouteName() ?? null;
  return navigationRef.addListener('state', handleNavigation);
}
