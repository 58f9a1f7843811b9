import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { myFormAction } from '#/data/form';
import type { DuelInvitation } from '#/data/records';
import { supportsNativeDriver, Icon, Text, Touchable } from '#/ui-kit/base';
import { returnToPlayed } from '#/shell/duels/returnToPlayed';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { useLatest } from '#/ui-kit/useLatest';
import { Announce } from '#/ui-kit/widgets/Announce';
import { isReceived } from '../duelRequests';
import { bannerTexts } from './bannerTexts';

export interface DuelNotificationHandle {
  hasActiveDuel(): boolean;
  /** True if a request awaits the user's response. */
  hasWaitingActiveDuel(): boolean;
  showDuelNotification(): void;
  hideDuelNotification(): void;
  /** Loads the requests, unless some are known. */
  checkDuelStatus(): void;
  forceDuelStatus(): void;
}

type Requests = readonly DuelInvitation[];

interface DuelNotificationProps {
  forms: Requests | null;
  checkDuelForms: () => void;
  /** Decides whether loaded requests open the banner. By default, they always do. */
  isNews?: (requests: Requests) => boolean;
  isCovered?: boolean;
  ref?: Ref<DuelNotificationHandle>;
}

/** Slides down from the top and shows the state of a duel request. */
export function DuelNotification({ forms, checkDuelForms, isNews, isCovered, ref }: DuelNotificationProps) {
  const [isOpen, setOpen] = useState(false);
  const latest = useLatest({ requests: forms ?? [], checkDuelForms });
  useImperativeHandle(ref, () => {
    const requests = () => latest.current.requests;
    const load = () => latest.current.checkDuelForms();
    return {
      hasActiveDuel: () => requests().length > 0,
      hasWaitingActiveDuel: () => requests().some(isReceived),
      showDuelNotification: () => setOpen(true),
      hideDuelNotification: () => setOpen(false),
      checkDuelStatus: () => void (requests().length || load()),
      forceDuelStatus: load,
    };
  }, [latest]);
  useEffect(() => {
    // `forms` is null while requests are loading again.
    if (forms && (isNews?.(forms) ?? true)) setOpen(true);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only newly loaded requests open the banner
  }, [forms]);
  const [first] = forms ?? [];
  return first ? <Banner request={first} isOpen={isOpen && !isCovered} onClose={() => setOpen(false)} /> : null;
}

export const createDuelNotifications = connectSlice(DuelNotification, ['forms'], ({ sendRequest }) => ({
  checkDuelForms: () => void sendRequest(myFormAction.loadDuelRequests),
}));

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
    const slide = Animated.timing(position, {
      toValue: isOpen ? 1 : 0,
      duration: slideMs,
      useNativeDriver: supportsNativeDriver,
    });
    slide.start(({ finished }) => finished && !isOpen && setDrawn(false));
    return () => slide.stop();
  }, [isOpen, position]);
  if (!isDrawn) return null;

  const { title, text } = bannerTexts(request);
  const open = () => {
    onClose();
    if (request.Status === 'PND') navigate('StartDuelDetail', {});
    else if (!returnToPlayed(request.FormId)) {
      navigate('Quiz', { formDetail: { FormId: request.FormId, FormUType: 'DUEL' } });
    }
  };
  const translateY = position.interpolate({ inputRange: [0, 1], outputRange: [0, 250] });
  const frame = { backgroundColor: duelBannerColor, borderColor: Colors.AccentColor, transform: [{ translateY }] };
  return (
    <Animated.View style={[styles.banner, Elevation.Level2, frame]}>
      <Announce>{`${title} ${text}`}</Announce>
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
