import { type RefObject, useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { ajax } from '#/data/core';
import { myFormAction } from '#/data/form';
import type { DuelInvitation } from '#/data/records';
import { currentAppState } from '#/platform/appState';
import { pushNotifications } from '#/platform/pushNotifications';
import { _notification, setNotification } from '#/shell/notifications/duelNotification';
import type { PageName } from '#/shell/routes/routes';
import { loadDuelStatus, rootStore, type RootState } from '#/shell/rootStore';
import { duelsChanged } from '#/shell/shellSignals';
import { drivesNatively, Icon, Text, Touchable } from '#/ui-kit/base';
import { Dialog, tell } from '#/ui-kit/dialog';
import { activeRouteName, navigate, navigationRef } from '#/ui-kit/navigation';
import { t, useLanguage } from '#/ui-kit/texts';
import { themeConst, useTenant, useTheme } from '#/ui-kit/theme';
import { useTimer } from '#/ui-kit/useTimer';
import { isReceived } from '../duelRequests';
import { bannerWords } from './bannerWords';

const requestsIn = ({ currentInfo }: RootState) => currentInfo.forms ?? [];
const requests = () => requestsIn(rootStore.getState());

export function DuelBanner() {
  const forms = useSelector(({ currentInfo }: RootState) => currentInfo.forms);
  const [isOpen, setOpen] = useState(false);
  // Under a dialog nobody could press it, so it steps aside meanwhile.
  const isCovered = useSyncExternalStore(watchDialog, () => !!Dialog.current?.isVisible());
  useEffect(() => {
    themeConst.NotificationRef = {
      forceDuelStatus: loadDuelStatus,
      hasActiveDuel: () => requests().length > 0,
      hasWaitingActiveDuel: () => requests().some(isReceived),
      hideDuelNotification: () => setOpen(false),
    };
    return () => {
      themeConst.NotificationRef = null;
    };
  }, []);
  const isWatching = useWatch(!!forms?.length);
  useNews(forms, isWatching, () => setOpen(true));
  useExpiredNotice(forms);
  const page = useSyncExternalStore(watchPages, activeRouteName);
  const [first] = forms ?? [];
  if (!first) return null;
  const isAtGoal = first.Status === 'PND' && requestPages.includes(page);
  return <Banner request={first} isOpen={isOpen && !isCovered && !isAtGoal} onClose={() => setOpen(false)} />;
}

/** Where a request waits for its answer. */
const requestPages: readonly (string | undefined)[] = ['StartDuelDetail', 'ViewDuelRequest'] satisfies PageName[];

const watchPages = (heard: () => void) => navigationRef.addListener('state', heard);

const watchDialog = (heard: () => void) => Dialog.current?.watch(heard) ?? (() => undefined);

/**
 * The server is asked by and by: where no push message arrives, nothing else tells of a request or of the answer to it,
 * and no message anywhere says that a duel which nobody has played is over. Tells whether the last to ask was this watch.
 */
function useWatch(hasRequests: boolean): RefObject<boolean> {
  const isWatching = useRef(false);
  const [whileOpen, otherwise] = pushNotifications.isReached ? [60_000, null] : [5000, 15_000];
  const pauseMs = hasRequests ? whileOpen : otherwise;
  useEffect(() => {
    if (!pauseMs) return undefined;
    const watch = setInterval(() => {
      if (currentAppState() !== 'active' || activeRouteName() === 'Quiz' || !ajax.authorization) return;
      isWatching.current = true;
      void rootStore.ask(myFormAction.loadDuelRequests);
    }, pauseMs);
    return () => clearInterval(watch);
  }, [pauseMs]);
  return isWatching;
}

/**
 * Each time that requests are loaded, they are shown; where the watch has asked, only when something is new in them. Then
 * the lobby hears of it, too.
 */
function useNews(forms: readonly DuelInvitation[] | null, isWatching: RefObject<boolean>, show: () => void) {
  const before = useRef('');
  useEffect(() => {
    // On their way again, because something was sent.
    if (!forms) return;
    const now = forms.map(({ FormId, Status }) => `${FormId} ${Status}`).join();
    const isNew = now !== before.current;
    // Whoever plays is there already.
    if (now && activeRouteName() !== 'Quiz' && (isNew || !isWatching.current)) show();
    if (isNew) duelsChanged.send();
    before.current = now;
    isWatching.current = false;
    // Only what has been loaded is news.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [forms]);
}

const noticeAfterMs = 1000;

/** Whoever has followed a message about a duel that is no more hears why nothing happens. */
function useExpiredNotice(forms: readonly DuelInvitation[] | null) {
  const timer = useTimer();
  useEffect(() => {
    const words = `${_notification.current?.payload?.title ?? ''} ${_notification.current?.payload?.body ?? ''}`;
    const isOver = _notification.current && forms?.length === 0 && !/iptal|reject/.test(words.toLocaleLowerCase('tr'));
    if (!isOver) return timer.stop();
    timer.start(() => {
      if (!_notification.current || requests().length) return;
      const onPress = () => setNotification(null);
      tell({ in: 'Popup', text: 'duel_expired_message', icon: 'info', buttonKind: 'positiveButton', onPress });
    }, noticeAfterMs);
  }, [forms, timer]);
}

const slideMs = 500;

interface BannerProps {
  request: DuelInvitation;
  isOpen: boolean;
  onClose: () => void;
}

function Banner({ request, isOpen, onClose }: BannerProps) {
  const { Colors, Elevation } = useTheme();
  const { duelBannerColor } = useTenant();
  useLanguage();
  const [position] = useState(() => new Animated.Value(0));
  const [isDrawn, setDrawn] = useState(isOpen);
  if (isOpen && !isDrawn) setDrawn(true);
  useEffect(() => {
    const slide = Animated.timing(position, { toValue: isOpen ? 1 : 0, duration: slideMs, useNativeDriver: drivesNatively });
    slide.start(({ finished }) => finished && !isOpen && setDrawn(false));
    return () => slide.stop();
  }, [isOpen, position]);
  if (!isDrawn) return null;

  const { title, text } = bannerWords(request);
  const open = () => {
    onClose();
    if (request.Status === 'PND') navigate('StartDuelDetail', {});
    else navigate('Quiz', { formDetail: { FormUType: 'DUEL' } });
  };
  const translateY = position.interpolate({ inputRange: [0, 1], outputRange: [0, 250] });
  const frame = { backgroundColor: duelBannerColor, borderColor: Colors.AccentColor, transform: [{ translateY }] };
  return (
    <Animated.View role="alert" style={[styles.banner, Elevation.Level2, frame]}>
      <View style={[styles.sign, { backgroundColor: Colors.AccentColor }]}>
        <Icon outline="bullhorn-outline" size={24} color={Colors.PrimaryInvertedColor} />
      </View>
      <Touchable onPress={open} style={styles.words}>
        <Text weight="700" color="#1D2939">
          {title}
        </Text>
        <Text color="#475467">{text}</Text>
      </Touchable>
      <Touchable aria-label={t('dialog_close_lowercase')} hitSlop={12} onPress={onClose}>
        <Icon outline="close" size={24} color="AccentColor" />
      </Touchable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    top: -200,
    left: 8,
    right: 8,
    zIndex: 101,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
  },
  sign: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1 },
});
