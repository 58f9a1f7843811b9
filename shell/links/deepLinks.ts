import { CommonActions, DrawerActions, type NavigationState, type PartialState } from '@react-navigation/native';
import { ajax } from '#/data/core';
import { currentAppState } from '#/platform/appState';
import { links } from '#/platform/links';
import { whenActive } from '#/platform/whenActive';
import { whenIdle } from '#/platform/whenIdle';
import { Dialog } from '#/ui-kit/dialog';
import { activeRouteName, navigationRef, reset } from '#/ui-kit/navigation';
import { tenant, themeConst } from '#/ui-kit/theme';
import { currentRoot } from '../routes/currentRoot';
import { sso_config } from '../session/signOn';
import { systemConst } from '../systemConst';
import { type LinkedScreen, screenForLink } from './screenForLink';

/** What to run once the home screen is open, and the user who was signed in when the link arrived, if anybody was. */
let pendingLink: { run: () => void; userId: string | undefined } | null = null;
/** Stays true while other screens are open above the home screen. */
let isHomeOpen = false;

/**
 * True while the app waits for a sign-in. Links and notifications that arrive then were meant for the last user. On the
 * splash screen this is false, although there is no token yet: the app may still restore the session.
 */
export const isSignInNeeded = (): boolean => !ajax.authorization && ![undefined, 'Splash'].includes(activeRouteName());

function runOrDefer(run: () => void) {
  if (ajax.authorization && isHomeOpen && navigationRef.isReady()) run();
  else if (!isSignInNeeded()) pendingLink = { run, userId: systemConst.signedInAs };
}

/**
 * Runs the function now, or once the home screen is open. Never runs it if the user has to sign in first, if another
 * user signs in, or if a later call replaces it.
 */
export function whenHomeIsOpen(run: () => void): void {
  if (currentAppState() !== 'background') return runOrDefer(run);
  // If the system has destroyed the app's window, the link arrives before the new navigation tree has been rendered.
  whenActive(() => whenIdle(() => runOrDefer(run)));
}

type State = NavigationState | PartialState<NavigationState>;

/** Returns the routes of the tabs, which are nested in the drawer. */
function tabRoutesIn({ type, routeNames, routes }: State): readonly string[] {
  return type === 'tab' ? (routeNames ?? []) : routes.flatMap(({ state }) => (state ? tabRoutesIn(state) : []));
}

/** Returns the screen to open if the tenant doesn't have this tab. */
function screenForTab(tab: string): string {
  if (tab === 'Market') return tenant.marketRoute;
  return { BusinessGoals: 'BusinessGoalsStack', Duels: 'StartDuel' }[tab] ?? tab;
}

/** Returns the routes of the tabs, or none before the user has signed in. */
export function currentTabRoutes(): readonly string[] {
  const rootState = navigationRef.getRootState();
  return rootState ? tabRoutesIn(rootState) : [];
}

/** Opens a screen above the home screen, or its tab if the tenant has one. */
export function openLinkedScreen(screen: LinkedScreen): void {
  const rootState = navigationRef.getRootState();
  if (!rootState) return;
  // The splash screen clears all stores, so no other screen may stay open below it.
  if (screen.route === 'Splash') return reset('Splash');
  const { tab } = screen;
  const hasTab = !!tab && currentTabRoutes().includes(tab);
  const route = tab && !hasTab ? screenForTab(tab) : screen.route;
  if (!rootState.routeNames.includes(route)) return;
  const params = hasTab ? { screen: 'Main', params: { screen: tab } } : screen.params;
  Dialog.current?.closeForNavigation();
  // Otherwise, a tab would open behind the menu.
  navigationRef.dispatch(DrawerActions.closeDrawer());
  // Without `pop`, React Navigation opens a second "Main" instead of returning to the first.
  const action = CommonActions.navigate(route, params, { pop: route === 'Main' });
  // The drawer's only screen is also called "Main". Without a target, the drawer would handle the action.
  navigationRef.dispatch({ ...action, target: rootState.key });
}

/** True if a link leads to the tabs while screens are open above them, which it would close. */
export function wouldCloseScreens(url: string): boolean {
  const screen = screenForLink(url, currentRoot, themeConst.AppTheme);
  const leadsToTabs = screen?.tab
    ? currentTabRoutes().includes(screen.tab)
    : screen?.route === 'Main' || screen?.route === 'Splash';
  const screensBelow = navigationRef.getRootState()?.routes.slice(0, -1) ?? [];
  return leadsToTabs && screensBelow.some(({ name }) => name === 'Main');
}

function openDeepLink(url: string): void {
  // Phones also report the redirect after a single sign-on. It must not replace a link that is waiting.
  if (url.startsWith(sso_config.redirectUrl)) return;
  whenHomeIsOpen(() => {
    const screen = screenForLink(url, currentRoot, themeConst.AppTheme);
    if (screen) openLinkedScreen(screen);
  });
}

export const listenForLinks = () => void links.listen(openDeepLink);

/** Opens the link that has started the app, once the home screen is open. Each start calls this. */
export function openLaunchLink(): void {
  void links.takeLaunchLink().then((url) => url && openDeepLink(url));
}

/** Links wait for the start and the sign-in, so the shell reports every route here. */
export function setCurrentRoute(route: string): void {
  if (route === 'Splash') {
    // The user has signed out.
    if (isHomeOpen && !ajax.authorization) pendingLink = null;
    isHomeOpen = false;
  }
  // `Index` is the home screen.
  if (route !== 'Index') return;
  isHomeOpen = true;
  if (!pendingLink) return;
  const { run, userId } = pendingLink;
  pendingLink = null;
  const isForAnotherUser = userId !== undefined && userId !== systemConst.signedInAs;
  // The home screen may also open while the app is in the background. Then this waits until the user returns.
  if (!isForAnotherUser) whenHomeIsOpen(run);
}
