import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { ajax } from '#/data/core';
import { myFormAction } from '#/data/form';
import type { DuelInvitation } from '#/data/records';
import { currentAppState } from '#/platform/appState';
import { pushNotifications } from '#/platform/pushNotifications';
import { _notification, setNotification } from '#/shell/notifications/duelNotification';
import type { ScreenName } from '#/shell/routes/routes';
import { rootStore, type RootState } from '#/shell/rootStore';
import { duelsChanged } from '#/shell/shellEvents';
import { showAlert, useDialogOpen } from '#/ui-kit/dialog';
import { activeRouteName } from '#/ui-kit/navigation';
import { themeConst, useTenant } from '#/ui-kit/theme';
import { useActiveRouteName } from '#/ui-kit/useActiveRouteName';
import { useTimer } from '#/ui-kit/useTimer';
import { createDuelNotifications, type DuelNotificationHandle } from './DuelNotification';
import { offersDuels } from './offersDuels';

const Notification = createDuelNotifications<RootState>('currentInfo');

/** Shows news about duels above all screens, except where the user sees them anyway. */
export function DuelBanner() {
  const forms = useSelector(({ currentInfo }: RootState) => currentInfo.forms);
  // A dialog would block presses on the banner.
  const isUnderDialog = useDialogOpen();
  const route = useActiveRouteName();
  const showsRequest = route === 'Quiz' || (forms?.[0]?.Status === 'PND' && requestRoutes.includes(route));
  const isPolling = usePolling(forms, route === 'Quiz');
  useExpiredNotice(forms);
  return <Notification ref={setHandle} isNews={useNewsFilter(isPolling)} isCovered={isUnderDialog || showsRequest} />;
}

const setHandle = (handle: DuelNotificationHandle | null) => {
  themeConst.NotificationRef = handle;
};

/** Screens that show pending requests themselves. */
const requestRoutes: readonly (string | undefined)[] = ['StartDuelDetail', 'ViewDuelRequest'] satisfies ScreenName[];

/**
 * Polls for duel requests. Without push messages, nothing else tells the app about a request or its acceptance, and no
 * message ever says that a duel has ended or expired. The returned ref is true while the latest request was a poll.
 */
function usePolling(forms: readonly DuelInvitation[] | null, isPlaying: boolean): RefObject<boolean> {
  const isPolling = useRef(false);
  const [isReached, setReached] = useState(false);
  const poll = useCallback(() => {
    if (currentAppState() !== 'active' || activeRouteName() === 'Quiz' || !ajax.authorization) return;
    isPolling.current = true;
    void rootStore.sendRequest(myFormAction.loadDuelRequests);
  }, []);
  // Ask after the sign-in: until then, the server sends no push messages to this device.
  const isLoaded = !!forms;
  useEffect(() => {
    if (isLoaded) void pushNotifications.isReached().then(setReached);
  }, [isLoaded]);
  const hasDuels = offersDuels(useTenant());
  const isRunning = forms?.some(({ Status }) => Status === 'CON');
  const whileOpen = isReached && !isRunning ? 60_000 : 5000;
  const otherwise = !isReached && hasDuels ? 15_000 : null;
  const pauseMs = forms?.length ? whileOpen : otherwise;
  useEffect(() => {
    if (!pauseMs) return undefined;
    const timer = setInterval(poll, pauseMs);
    return () => clearInterval(timer);
  }, [pauseMs, poll]);
  // Ask right after a quiz: a rival may have accepted meanwhile, and waits for only a minute.
  useEffect(() => (isPlaying && hasDuels ? poll : undefined), [isPlaying, hasDuels, poll]);
  return isPolling;
}

/** Decides whether loaded requests open the banner: after a poll, only changes do. They also refresh the lobby. */
function useNewsFilter(isPolling: RefObject<boolean>) {
  const before = useRef('');
  return useCallback(
    (forms: readonly DuelInvitation[]) => {
      const now = forms.map(({ FormId, Status }) => `${FormId} ${Status}`).join();
      const isNew = now !== before.current;
      if (isNew) duelsChanged.emit();
      before.current = now;
      const isShown = isNew || !isPolling.current;
      isPolling.current = false;
      return isShown;
    },
    [isPolling],
  );
}

const noticeAfterMs = 1000;

/** Explains why nothing happens after the user has opened a notification about a duel that no longer exists. */
function useExpiredNotice(forms: readonly DuelInvitation[] | null) {
  const timer = useTimer();
  useEffect(() => {
    const { payload } = _notification.current ?? {};
    const words = `${payload?.title ?? ''} ${payload?.body ?? ''}`.toLocaleLowerCase('tr');
    // The banner leads to the duel, or the notification has already said that it is canceled.
    if (forms?.length || /iptal|reject/.test(words)) setNotification(null);
    if (!forms || !_notification.current) return timer.stop();
    timer.start(() => {
      if (!_notification.current) return;
      setNotification(null);
      if (activeRouteName() === 'Quiz') return;
      showAlert({ text: 'duel_expired_message', icon: 'info', buttonKind: 'positiveButton' });
    }, noticeAfterMs);
  }, [forms, timer]);
}
