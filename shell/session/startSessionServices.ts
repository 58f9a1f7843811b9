import { myCommonAction } from '#/data/common';
import { ajax, clearingRecords } from '#/data/core';
import { onAppStateChange } from '#/platform/appState';
import { activeRouteName } from '#/ui-kit/navigation';
import { openAddress } from '../links/openAddress';
import { openLaunchNotification } from '../notifications/launchNotification';
import { loadDuelStatus, rootStore } from '../rootStore';
import { currentRoot } from '../routes/currentRoot';
import { duelsChanged } from '../shellEvents';
import { onRouteChange, type RouteChange } from '../trackRoutes';
import { isImpersonating } from './startRules';

const name = 'currentInfo';
const signInRoute = currentRoot === 'V' ? 'Login' : 'LoginUsername';
// The home asks for them itself, once it can be read.
const duelRoutes = ['Duels', 'StartDuel', 'StartDuelDetail', 'DuelStack'];

function logScreen(route: string) {
  // The server only takes it from somebody.
  if (!ajax.authorization) return;
  const log = { Tag: 'MOBILE', ReferenceKey: route, ReferenceType: 'ScreenView' };
  void rootStore.sendSilently(myCommonAction.setLoggerLog, log);
}

/** For the banner about acting as somebody else. Whom, changes at the start only. */
function keepUserInfo(route: string) {
  if (route === 'Splash') {
    for (const record of clearingRecords([myCommonAction.loadAuthInfo], name)) rootStore.dispatch(record);
  } else if (isImpersonating() && !rootStore.getState().currentInfo.userInfo) {
    void rootStore.sendRequest(myCommonAction.loadAuthInfo);
  }
}

function handleRouteChange(change: RouteChange) {
  const { route, previous } = change;
  logScreen(route);
  if (route === 'Index') openAddress();
  if (route !== previous || currentRoot === 'E') {
    if (route === 'Index' || previous === 'Splash' || previous === signInRoute) void openLaunchNotification();
    if (duelRoutes.includes(route)) loadDuelStatus();
  }
  keepUserInfo(route);
  if (currentRoot === 'V' && route === 'Quiz') {
    rootStore.set(myCommonAction.setPingRequest, true);
  }
}

/** Back in front: what others have asked for meanwhile is loaded, unless a question is being answered. */
function refreshDuels() {
  const route = activeRouteName();
  if (route === 'Quiz' || !ajax.authorization) return;
  loadDuelStatus();
  if (route === 'StartDuelDetail') duelsChanged.emit();
}

/** What somebody's pages need beside them, wherever they are: who they are, their duels, a log of their way. */
export function startSessionServices(): () => void {
  const cleanups = [
    onRouteChange(handleRouteChange),
    onAppStateChange((state) => state === 'active' && refreshDuels()),
  ];
  return () => cleanups.forEach((stop) => stop());
}
