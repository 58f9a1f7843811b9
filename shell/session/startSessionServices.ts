import { myCommonAction } from '#/data/common';
import { ajax, clearingRecords } from '#/data/core';
import { onAppStateChange } from '#/platform/appState';
import { activeRouteName } from '#/ui-kit/navigation';
import { openAddress } from '../links/openAddress';
import { loadDuelStatus, rootStore } from '../rootStore';
import { currentRoot } from '../routes/currentRoot';
import { duelsChanged } from '../shellEvents';
import { onRouteChange, type RouteChange } from '../trackRoutes';
import { isImpersonating } from './isImpersonating';

const name = 'currentInfo';
// The home screen loads the duel requests itself, after it has rendered.
const duelRoutes = ['Duels', 'StartDuel', 'StartDuelDetail', 'DuelStack'];

function logScreen(route: string) {
  // The server only accepts logs of signed-in users.
  if (!ajax.authorization) return;
  const log = { Tag: 'MOBILE', ReferenceKey: route, ReferenceType: 'ScreenView' };
  void rootStore.sendSilently(myCommonAction.setLoggerLog, log);
}

/** Loads the name for the impersonation banner. The user only changes at a start. */
function updateUserInfo(route: string) {
  if (route === 'Splash') {
    for (const record of clearingRecords([myCommonAction.loadAuthInfo], name)) rootStore.dispatch(record);
  } else if (isImpersonating() && !rootStore.getState().currentInfo.userInfo) {
    void rootStore.sendRequest(myCommonAction.loadAuthInfo);
  }
}

function handleRouteChange({ route, previous }: RouteChange) {
  logScreen(route);
  if (route === 'Index') openAddress();
  if (duelRoutes.includes(route) && (route !== previous || currentRoot === 'E')) loadDuelStatus();
  updateUserInfo(route);
  if (currentRoot === 'V' && route === 'Quiz') {
    rootStore.set(myCommonAction.setPingRequest, true);
  }
}

/** When the app returns to the foreground, refetches duel requests, but not during a quiz. */
function refreshDuels() {
  const route = activeRouteName();
  if (route === 'Quiz' || !ajax.authorization) return;
  loadDuelStatus();
  if (route === 'StartDuelDetail') duelsChanged.emit();
}

/**
 * Starts what signed-in users need on every screen: logs of opened screens, duel requests and the impersonated user.
 */
export function startSessionServices(): () => void {
  const cleanups = [
    onRouteChange(handleRouteChange),
    onAppStateChange((state) => state === 'active' && refreshDuels()),
  ];
  return () => cleanups.forEach((stop) => stop());
}
