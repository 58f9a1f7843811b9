import { useEffect, useState, useSyncExternalStore } from 'react';
import { Animated, PanResponder, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScreenSize } from '#/platform/screen';
import { LightStatusBarIcons } from '#/platform/statusBarStyle';
import { supportsNativeDriver } from '../base/supportsNativeDriver';
import { Layer } from '../base/Layer';
import { UnreadDialogContext } from '../base/UnreadDialogContext';
import { inertWhen } from '../base/inertWhen';
import { useTheme } from '../theme';
import { useBackPress } from '../useBackPress';
import { useIsKeyboardOpen } from '../useIsKeyboardOpen';
import { useIsShownLongEnough } from '../useIsShownLongEnough';
import { useLatest } from '../useLatest';
import { KeyboardAvoider } from '../widgets/KeyboardAvoider';
import { DialogButtonRow } from './DialogButtonRow';
import { DialogCard, type DialogCardProps } from './DialogCard';
import type { DialogEvents } from './DialogBase';
import type { DialogHost, DialogState } from './DialogHost';
import { closeDialog } from './show';

interface Props extends DialogEvents {
  host: DialogHost;
}

const fadeInMs = 220;

export function DialogLayer({ host, onShow, onRequestClose, showCircleButtons }: Props) {
  const state = useSyncExternalStore(host.watch, host.getState, host.getState);
  const isOpen = state.visible && state.canShow;
  // Nothing can be read until half of the fade.
  const isRead = useIsShownLongEnough(isOpen, 500 + fadeInMs / 2) && isOpen;

  // A closed dialog keeps its content while it fades out. One that is replaced disappears at once.
  const [closing, setClosing] = useState<DialogState | null>(null);
  if (isOpen && closing !== state) setClosing(state);
  if (!isOpen && state.visible && closing) setClosing(null);
  const shownState = isOpen ? state : closing;

  const [progress] = useState(() => new Animated.Value(0));
  const [isMounted, setMounted] = useState(false);
  if (isOpen && !isMounted) setMounted(true);
  const [isReplacement, setReplacement] = useState(false);
  if (isMounted && !shownState && !isReplacement) setReplacement(true);

  const callbacks = useLatest({ onShow, onRequestClose });
  useEffect(() => {
    if (!isMounted) return;
    const run = Animated.timing(progress, {
      toValue: isOpen ? 1 : 0,
      duration: isOpen ? fadeInMs : 160,
      useNativeDriver: supportsNativeDriver,
    });
    run.start(({ finished }) => {
      if (!finished) return;
      if (isOpen) callbacks.current.onShow?.();
      else {
        setMounted(false);
        setReplacement(false);
        setClosing(null);
        callbacks.current.onRequestClose?.();
      }
    });
    return () => run.stop();
  }, [isOpen, isMounted, progress, callbacks]);

  useBackPress(isOpen, host.handleBackPress);

  const title = shownState?.title || shownState?.spokenTitle;
  const card = { host, progress, areRound: showCircleButtons, unspokenTitle: isReplacement ? title : undefined };
  return (
    <Layer
      ref={host.setModalRef}
      visible={isMounted}
      isClosing={!isOpen}
      animationType="none"
      title={title}
      onRequestClose={host.handleBackPress}
    >
      {isOpen && state.hasBackdrop && <LightStatusBarIcons />}
      <View style={styles.layer}>
        <Animated.View
          style={[
            styles.backdrop,
            { opacity: progress, backgroundColor: state.hasBackdrop ? '#000000D0' : 'transparent' },
          ]}
        />
        {shownState && (
          <View style={styles.layer} pointerEvents={isOpen ? 'auto' : 'none'} {...inertWhen(!isOpen)}>
            <UnreadDialogContext value={isRead ? null : closeDialog}>
              <KeyboardAvoider>
                {shownState.type === 'BottomSheet' ? (
                  <Sheet {...card} state={shownState} onSwipe={() => callbacks.current.onRequestClose?.()} />
                ) : (
                  <Popup {...card} state={shownState} />
                )}
              </KeyboardAvoider>
            </UnreadDialogContext>
          </View>
        )}
      </View>
    </Layer>
  );
}

interface PlacedProps extends DialogCardProps {
  progress: Animated.Value;
}

function Popup({ progress, ...card }: PlacedProps) {
  const { host, state, areRound } = card;
  const { width } = useScreenSize();
  const insets = useSafeAreaInsets();
  const isKeyboardOpen = useIsKeyboardOpen();
  const isSeparated = state.buttonType === 'Separated';
  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.96, 1] });
  return (
    <Animated.View
      style={[
        styles.center,
        { opacity: progress, transform: [{ scale }], paddingTop: insets.top + 72, paddingBottom: insets.bottom + 24 },
        isKeyboardOpen && { paddingTop: insets.top + 8, paddingBottom: 8 },
        isSeparated && { paddingBottom: insets.bottom + 120 },
      ]}
    >
      <DialogCard {...card} />
      {isSeparated && (
        <View style={[styles.separated, { width: Math.min(width * 0.6, 320), paddingBottom: insets.bottom + 24 }]}>
          <DialogButtonRow host={host} state={state} areRound={areRound} isStacked />
        </View>
      )}
    </Animated.View>
  );
}

// How far a swipe has to go, in px.
const swipeLength = 90;

function Sheet({ progress, onSwipe, ...card }: PlacedProps & { onSwipe: () => void }) {
  const { state } = card;
  const { Colors } = useTheme();
  const { height } = useScreenSize();
  const insets = useSafeAreaInsets();
  const [drag] = useState(() => new Animated.ValueXY());

  const swiped = useLatest(onSwipe);
  const [pan] = useState(() => {
    // A swipe never closes the sheet by itself.
    const release = (isSwipe: boolean) => {
      if (isSwipe) swiped.current();
      Animated.spring(drag, { toValue: { x: 0, y: 0 }, useNativeDriver: false, bounciness: 4 }).start();
    };
    return PanResponder.create({
      // Scroll views inside the sheet get the gesture first.
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dx) > 12 || Math.abs(dy) > 12,
      onPanResponderMove: (_event, { dx, dy }) => drag.setValue({ x: dx * 0.15, y: dy > 0 ? dy : dy * 0.15 }),
      onPanResponderRelease: (_event, { dx, dy }) => release(Math.max(Math.abs(dx), Math.abs(dy)) > swipeLength),
      onPanResponderTerminate: () => release(false),
    });
  });

  const rise = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  const handlers = state.onlyContent ? {} : pan.panHandlers;
  return (
    <Animated.View style={[styles.bottom, { transform: [{ translateY: rise }] }]}>
      <Animated.View {...handlers} style={[styles.sheet, { transform: drag.getTranslateTransform() }]}>
        {!state.onlyContent && !state.showIcon && !state.imageUrl && (
          <View style={[styles.handle, { backgroundColor: Colors.ProgressBackground }]} />
        )}
        <DialogCard {...card} />
        {/* Covers the gap below a sheet that is dragged upward, and behind the phone's navigation bar. */}
        {!state.onlyContent && (
          <View style={[styles.foot, { backgroundColor: Colors.DefaultBackground, height: insets.bottom + 60 }]} />
        )}
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0 },
  backdrop: { position: 'absolute', inset: 0 },
  center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  separated: { position: 'absolute', bottom: 0, alignSelf: 'center' },
  bottom: { flex: 1, justifyContent: 'flex-end', paddingTop: 72 },
  // Above a keyboard there is little space, so the sheet shrinks and its content scrolls.
  sheet: { flexShrink: 1 },
  handle: { position: 'absolute', zIndex: 1, top: 8, alignSelf: 'center', width: 36, height: 4, borderRadius: 2 },
  foot: { marginBottom: -60 },
});
