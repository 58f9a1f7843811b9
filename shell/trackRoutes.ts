import { setStatusBarStyle } from 'expo-status-bar';
import { ajax, clearingRecords, myCommonAction, tokenClaims } from '#/data';
import { analytics } from '#/platform/analytics';
import { onAppStateChange } from '#/platform/appState';
import { activeRouteName, navigationRef } from '#/ui-kit/navigation';
import { tenant } from '#/ui-kit/theme';
import { noteHome } from './links/followLink';
import { followLaunchNotification } from './notifications/launchNotification';
import { loadDuelStatus, rootStore } from './rootStore';
import { currentRoot } from './routes/currentRoot';
import { showTenantTheme } from './session/showTenantTheme';
import { duelsChanged } from './shellSignals';
import { systemConst } from './systemConst';

const name = 'currentInfo';
const signInRoute = currentRoot === 'V' ? 'Login' : 'LoginUsername';
const duelRoutes = ['Index', 'Duels', 'StartDuel', 'StartDuelDetail', 'DuelStack'];

let previous: string | null = null;

function logScreen(route: string) {
  // The server only takes it from somebody.
  if (!ajax.authorization) return;
  const log = { Tag: 'MOBILE', ReferenceKey: route, ReferenceType: 'ScreenView' };
  rootStore.dispatch(myCommonAction.setLoggerLog.triggerWithName(name, log));
}

/** Whoever is signed in changes at the start only, and the banner about acting as somebody else with them. */
function keepUserInfo(route: string) {
  if (route === 'Splash') {
    for (const record of clearingRecords([myCommonAction.loadAuthInfo], name)) rootStore.dispatch(record);
  }
  if (route === 'Index' && (previous === 'Splash' || previous === 'Tenant')) {
    rootStore.dispatch(myCommonAction.loadAuthInfo.triggerWithName(name));
  }
}

function follow() {
  const route = activeRouteName();
  // For a moment "Main" stands alone, before its drawer and tabs have told which page is open.
  if (!route || route === 'Main') return;
  const isOther = route !== previous;
  logScreen(route);
  if (isOther) analytics.screenView(route);
  if (isOther || currentRoot === 'E') {
    if (route === 'Index' || previous === 'Splash' || previous === signInRoute) void followLaunchNotification();
    if (duelRoutes.includes(route) || previous === 'Teammates') loadDuelStatus();
  }
  keepUserInfo(route);
  if (currentRoot === 'T') showTenantTheme(tokenClaims());
  noteHome(route);
  if (currentRoot === 'V' && route === 'Quiz') {
    rootStore.dispatch(myCommonAction.setPingRequest.triggerWithName(name, true));
  }
  previous = route;
  const hasDarkToolbar = route === 'Index' && !(currentRoot === 'T' && tenant.hasLightHomeToolbar);
  // The banner about acting as somebody else is dark on every page.
  setStatusBarStyle(hasDarkToolbar || systemConst.isImporsonate ? 'light' : 'dark');
}

/** Back in front: what others have asked for meanwhile is loaded, unless a question is being answered. */
function refreshDuels() {
  const route = activeRouteName();
  if (route === 'Quiz' || !ajax.authorization) return;
  loadDuelStatus();
  if (route === 'StartDuelDetail') duelsChanged.send();
}

/** Keeps the shell informed about the page that is open. Call it once the navigation container is ready. */
export function trackRoutes(): () => void {
  previous = activeRouteName() ?? null;
  const stops = [
    navigationRef.addListener('state', follow),
    onAppStateChange((state) => state === 'active' && refreshDuels()),
  ];
  return () => stops.forEach((stop) => stop());
}
