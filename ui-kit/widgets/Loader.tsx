import type { ReactNode } from 'react';
import { memo, useEffect, useRef, useState } from 'react';
import { Animated, Platform, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { supportsNativeDriver } from '../base/supportsNativeDriver';
import { type NamedRequest, requestHandlerOf } from '#/data/core';
import { connectSlice, type SliceOf } from '../connectSlice';
import { t, useLanguage } from '../texts';
import { useTheme, visibleOn } from '../theme';
import { useIsScreenFocused } from '../useIsScreenFocused';
import { DotsIndicator } from './DotsIndicator';
import { ScreenOverlay } from './ScreenArea';

export interface ILoaderProps {
  isLoading?: boolean;
  /** False keeps the loader inside its owner's area. */
  fullSize?: boolean;
  backdropColor?: string;
  /** The longest time that the loader stays, in ms, however long the loading goes on. */
  delay?: number;
  activityIndicatorContainerStyle?: StyleProp<ViewStyle>;
  activityIndicatorColor?: string;
  activityIndicatorSize?: number;
  /** Drawn in place of the dots. */
  children?: ReactNode;
}

/** True from the start of a loading until the first of the windows opened since then has run out. */
function useWindow(isLoading: boolean, delay: number | undefined): boolean {
  const [isOpen, setOpen] = useState(false);
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);

  useEffect(() => {
    if (!delay || !isLoading) return;
    setOpen(true);
    timers.current.push(setTimeout(() => setOpen(false), delay));
  }, [delay, isLoading]);
  useEffect(() => {
    const started = timers.current;
    return () => started.forEach(clearTimeout);
  }, []);

  return !delay || isOpen;
}

/**
 * A busy indicator over the page. What it dims it keeps presses away from, save on iOS, where it lets them through. A
 * page in a tab leaves the way to the other tabs free.
 */
export const Loader = memo(function Loader({
  isLoading = false,
  fullSize = true,
  backdropColor = '#000000D0',
  delay,
  activityIndicatorContainerStyle,
  activityIndicatorColor,
  activityIndicatorSize = 10,
  children,
}: ILoaderProps) {
  const { Colors } = useTheme();
  useLanguage();
  const isInWindow = useWindow(isLoading, delay);
  const isFocused = useIsScreenFocused();
  if (!isLoading || !isInWindow) return null;

  // What is locked must be seen to be locked.
  const isLock = Platform.OS !== 'ios' && backdropColor !== 'transparent';
  const backdrop = isLock ? backdropColor : 'transparent';
  const coversScreen = fullSize && isLock;
  const dimmed = (
    <Dimming
      covers={coversScreen ? 'page' : 'area'}
      style={!coversScreen && StyleSheet.absoluteFill}
      color={backdrop}
      pointerEvents={isLock ? 'auto' : 'none'}
    >
      <View style={[styles.indicator, activityIndicatorContainerStyle]} role="progressbar" aria-label={t('loading')}>
        {children ?? (
          <DotsIndicator
            color={activityIndicatorColor ?? visibleOn(backdrop, Colors.AccentColor)}
            size={activityIndicatorSize}
          />
        )}
      </View>
    </Dimming>
  );
  if (!coversScreen) return dimmed;
  // A screen that reloads behind another one must not keep people from the one that they see.
  return isFocused && <ScreenOverlay>{dimmed}</ScreenOverlay>;
});

/** So long an answer may take before anything grows dark: a whole page that did so for each would flicker. */
const quickAnswerMs = { page: 700, area: 150 };

function Dimming({ color, covers, style, ...rest }: { color: string; covers: keyof typeof quickAnswerMs } & ViewProps) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: 1,
      delay: quickAnswerMs[covers],
      duration: 250,
      useNativeDriver: supportsNativeDriver,
    });
    fade.start();
    return () => fade.stop();
  }, [opacity, covers]);
  return <Animated.View {...rest} style={[styles.area, style, { backgroundColor: color, opacity }]} />;
}

const createLock = connectSlice(Loader, []);

/**
 * Locks the page while something that was sent from it is on its way. What is only read never does: where that is
 * missing, its placeholder says so.
 */
export const createLoader = <State,>(
  sliceName: SliceOf<State, object>,
  requests: readonly Exclude<NamedRequest, string>[],
) => {
  const read = requests.find(({ rootType }) => requestHandlerOf(`${rootType}/TRIGGER`)?.isQuery);
  if (read) throw new Error(`${read.rootType} is only read, and locks nothing.`);
  return createLock<State>(sliceName as never, requests);
};

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', zIndex: 100 },
  indicator: { height: 100, borderRadius: 10, alignItems: 'center', justifyContent: 'center', zIndex: 1 },
});
