import { type RefObject, useCallback, useEffect, useRef, useState, useSyncExternalStore } from 'react';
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
import { activeRouteName, navigationRef } from '#/ui-kit/navigation';
import { themeConst } from '#/ui-kit/theme';
import { useTimer } from '#/ui-kit/useTimer';
import { createDuelNotifications, type DuelNotificationHandle } from './DuelNotification';

const Notification = createDuelNotifications<RootState>('currentInfo');

/** The banner over whatever page is open. It comes when there is something to say, and steps aside where that is seen. */
export function DuelBanner() {
  const forms = useSelector(({ currentInfo }: RootState) => currentInfo.forms);
  // Under a dialog nobody could press it.
  const isUnderDialog = useDialogOpen();
  const route = useSyncExternalStore(watchRoutes, activeRouteName);
  const isThere = route === 'Quiz' || (forms?.[0]?.Status === 'PND' && requestRoutes.includes(route));
  const isWatching = useWatch(forms);
  useExpiredNotice(forms);
  return <Notification ref={setHandle} isNews={useNews(isWatching)} isCovered={isUnderDialog || isThere} />;
}

const setHandle = (handle: DuelNotificationHandle | null) => {
  themeConst.NotificationRef = handle;
};

/** Where a request waits for its answer. */
const requestRoutes: readonly (string | undefined)[] = ['StartDuelDetail', 'ViewDuelRequest'] satisfies ScreenName[];

const watchRoutes = (heard: () => void) => navigationRef.addListener('state', heard);

/**
 * The server is asked by and by: where no push message arrives, nothing else tells of a request or of the answer to it,
 * and no message anywhere says that a duel which nobody has played is over. Tells whether the last to ask was this watch.
 */
function useWatch(forms: readonly DuelInvitation[] | null): RefObject<boolean> {
  const isWatching = useRef(false);
  const [isReached, setReached] = useState(false);
  // Once somebody has signed in: before that, this phone is on nobody's list.
  const isLoaded = !!forms;
  useEffect(() => {
    if (isLoaded) void pushNotifications.isReached().then(setReached);
  }, [isLoaded]);
  const [whileOpen, otherwise] = isReached ? [60_000, null] : [5000, 15_000];
  const pauseMs = forms?.length ? whileOpen : otherwise;
  useEffect(() => {
    if (!pauseMs) return undefined;
    const watch = setInterval(() => {
      if (currentAppState() !== 'active' || activeRouteName() === 'Quiz' || !ajax.authorization) return;
      isWatching.current = true;
      void rootStore.sendRequest(myFormAction.loadDuelRequests);
    }, pauseMs);
    return () => clearInterval(watch);
  }, [pauseMs]);
  return isWatching;
}

/**
 * Each time that requests are loaded, they are shown; where the watch has asked, only when something is new in them. Then
 * the lobby hears of it, too.
 */
function useNews(isWatching: RefObject<boolean>) {
  const before = useRef('');
  return useCallback(
    (forms: readonly DuelInvitation[]) => {
      const now = forms.map(({ FormId, Status }) => `${FormId} ${Status}`).join();
      const isNew = now !== before.current;
      if (isNew) duelsChanged.emit();
      before.current = now;
      const isShown = isNew || !isWatching.current;
      isWatching.current = false;
      return isShown;
    },
    [isWatching],
  );
}

const noticeAfterMs = 1000;

/** Whoever has followed a message about a duel that is no more hears why nothing happens. */
function useExpiredNotice(forms: readonly DuelInvitation[] | null) {
  const timer = useTimer();
  useEffect(() => {
    const { payload } = _notification.current ?? {};
    const words = `${payload?.title ?? ''} ${payload?.body ?? ''}`.toLocaleLowerCase('tr');
    // The banner leads to the duel, or the message itself has said that it is off.
    if (forms?.length || /iptal|reject/.test(words)) setNotification(null);
    if (!forms || !_notification.current) return timer.stop();
    timer.start(() => {
      if (!_notification.current) return;
      setNotification(null);
      if (activeRouteName() === 'Quiz') return;
      showAlert({ type: 'Popup', text: 'duel_expired_message', icon: 'info', buttonKind: 'positiveButton' });
    }, noticeAfterMs);
  }, [forms, timer]);
}
