import { tokenClaims } from '#/data/core';
import { analytics } from '#/platform/analytics';
import { setScreenSigns } from '#/platform/systemSigns';
import { activeRouteName, navigationRef } from '#/ui-kit/navigation';
import { tenant } from '#/ui-kit/theme';
import { noteHome } from './links/followLink';
import { currentRoot } from './routes/currentRoot';
import { showTenantTheme } from './session/showTenantTheme';
import { looksOn } from './session/startRules';

export interface Step {
  route: string;
  previous: string | null;
}
type Follower = (step: Step) => void;

const followers = new Set<Follower>();
let previous: string | null = null;
let opened: Step | null = null;

/** Tells of the pages that open, beginning with the present one. Returns the function that ends it. */
export function followRoutes(follower: Follower): () => void {
  if (opened) follower(opened);
  followers.add(follower);
  return () => void followers.delete(follower);
}

function follow() {
  const route = activeRouteName();
  // For a moment "Main" stands alone, before its drawer and tabs have told which page is open.
  if (!route || route === 'Main') return;
  const step = { route, previous };
  if (route !== previous) {
    opened = step;
    analytics.screenView(route);
  }
  previous = route;
  if (currentRoot === 'T') showTenantTheme(tokenClaims());
  for (const follower of followers) follower(step);
  noteHome(route);
  const hasDarkToolbar = route === 'Index' && !(currentRoot === 'T' && tenant.hasLightHomeToolbar);
  // The banner about acting as somebody else is dark on every page.
  setScreenSigns(hasDarkToolbar || looksOn() ? 'light' : 'dark');
}

/** Keeps the shell informed about the page that is open. Call it once the navigation container is ready. */
export function trackRoutes(): () => void {
  previous = activeRouteName() ?? null;
  return navigationRef.addListener('state', follow);
}
