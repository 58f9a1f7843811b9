import { CommonActions, type NavigationState, type PartialState } from '@react-navigation/native';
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

/** What was asked for while nobody could see the page that it leads to, and who was signed in by then. */
let waiting: { run: () => void; person?: string } | null = null;
let isHomeOpen = false;

/** Nobody is signed in: what arrives was meant for somebody who has left, and not for whoever signs in next. */
export const isSignedOut = (): boolean => !ajax.authorization && ![undefined, 'Splash'].includes(activeRouteName());

function runOrWait(run: () => void) {
  if (ajax.authorization && isHomeOpen && navigationRef.isReady()) run();
  else if (!isSignedOut()) waiting = { run, person: systemConst.signedInAs };
}

/** Runs now, or once the home page shows after the start. */
export function whenHomeIsOpen(run: () => void): void {
  if (currentAppState() !== 'background') return runOrWait(run);
  // A phone that has taken the window away brings a link before the new one stands, and the pages of the old one go.
  whenActive(() => whenIdle(() => runOrWait(run)));
}

type State = NavigationState | PartialState<NavigationState>;

/** They lie inside the drawer. */
function tabsIn({ type, routeNames, routes }: State): readonly string[] {
  return type === 'tab' ? (routeNames ?? []) : routes.flatMap(({ state }) => (state ? tabsIn(state) : []));
}

/** Which page stands for a tab that this firm doesn't have. */
function screenForTab(tab: string): string {
  if (tab === 'Market') return tenant.marketRoute;
  return { BusinessGoals: 'BusinessGoalsStack', Duels: 'StartDuel' }[tab] ?? tab;
}

/** The tabs of whoever is signed in, by route name. */
export function openTabs(): readonly string[] {
  const shell = navigationRef.getRootState();
  return shell ? tabsIn(shell) : [];
}

/** Opens a page above the home page, or its tab where this firm has one for it. */
export function openPage(screen: LinkedScreen): void {
  const shell = navigationRef.getRootState();
  if (!shell) return;
  // Whoever left a start for a page below it would find that empty.
  if (screen.route === 'Splash') return reset('Splash');
  const { tab } = screen;
  const hasTab = !!tab && openTabs().includes(tab);
  const route = tab && !hasTab ? screenForTab(tab) : screen.route;
  if (!shell.routeNames.includes(route)) return;
  const params = hasTab ? { screen: 'Main', params: { screen: tab } } : screen.params;
  Dialog.current?.closeForNavigation();
  // "Main" lies at the bottom already; without `pop` a second one would be put on top.
  const action = CommonActions.navigate(route, params, { pop: route === 'Main' });
  // The drawer's own page has the same name and would take the link for itself.
  navigationRef.dispatch({ ...action, target: shell.key });
}

/** Opens the page that one of the application's own links leads to. */
function openDeepLink(url: string): void {
  // Phones also tell of the single sign-on's answer, which must not take the place of a link that waits.
  if (url.startsWith(sso_config.redirectUrl)) return;
  whenHomeIsOpen(() => {
    const screen = screenForLink(url, currentRoot, themeConst.AppTheme);
    if (screen) openPage(screen);
  });
}

export const listenForLinks = () => void links.listen(openDeepLink);

/** For home pages, each time one mounts: the link that somebody has come with is followed once. */
export function openLaunchLink(): void {
  void links.takeLaunchLink().then((url) => url && openDeepLink(url));
}

/** The shell says which page is open, because links have to wait for the start and for signing in. */
export function setCurrentRoute(route: string): void {
  if (route === 'Splash') {
    // Somebody has signed out.
    if (isHomeOpen && !ajax.authorization) waiting = null;
    isHomeOpen = false;
  }
  if (route !== 'Index') return;
  isHomeOpen = true;
  const { run, person = systemConst.signedInAs } = waiting ?? {};
  waiting = null;
  // The start may have found their session over, and somebody else has signed in.
  if (run && person === systemConst.signedInAs) whenHomeIsOpen(run);
}
