import type { ReactNode } from 'react';
import { memo, useEffect, useRef, useState } from 'react';
import { Animated, Platform, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { supportsNativeDriver } from '../base/supportsNativeDriver';
import { type RequestOrRootType, requestHandlerOf } from '#/data/core';
import { connectSlice, type SliceOf } from '../connectSlice';
import { t, useLanguage } from '../texts';
import { useTheme, visibleOn } from '../theme';
import { useIsScreenFocused } from '../useIsScreenFocused';
import { DotsIndicator } from './DotsIndicator';
import { ScreenOverlay } from './ScreenArea';

export interface ILoaderProps {
  isLoading?: boolean;
  /** False limits the loader to its parent's area. */
  fullSize?: boolean;
  backdropColor?: string;
  /** The loader disappears after this time, in ms, even if `isLoading` is still true. */
  delay?: number;
  activityIndicatorContainerStyle?: StyleProp<ViewStyle>;
  activityIndicatorColor?: string;
  activityIndicatorSize?: number;
  /** Replaces the dots. */
  children?: ReactNode;
}

/** Returns true until `delay` ms after loading has started. If it starts again meanwhile, the first timer counts. */
function useTimeLimit(isLoading: boolean, delay: number | undefined): boolean {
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
 * Covers the screen while something is loading, except for the tab bar, and blocks presses there. On iOS, it only shows
 * the dots and blocks nothing.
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
  const isWithinLimit = useTimeLimit(isLoading, delay);
  const isFocused = useIsScreenFocused();
  if (!isLoading || !isWithinLimit) return null;

  // Only blocks presses where a backdrop shows it.
  const blocksPresses = Platform.OS !== 'ios' && backdropColor !== 'transparent';
  const backdrop = blocksPresses ? backdropColor : 'transparent';
  const coversScreen = fullSize && blocksPresses;
  const loader = (
    <Backdrop
      covers={coversScreen ? 'screen' : 'area'}
      style={!coversScreen && StyleSheet.absoluteFill}
      color={backdrop}
      pointerEvents={blocksPresses ? 'auto' : 'none'}
    >
      <View style={[styles.indicator, activityIndicatorContainerStyle]} role="progressbar" aria-label={t('loading')}>
        {children ?? (
          <DotsIndicator
            color={activityIndicatorColor ?? visibleOn(backdrop, Colors.AccentColor)}
            size={activityIndicatorSize}
          />
        )}
      </View>
    </Backdrop>
  );
  if (!coversScreen) return loader;
  // An unfocused screen must not block the focused one.
  return isFocused && <ScreenOverlay>{loader}</ScreenOverlay>;
});

/** Without this delay, the backdrop would flicker with each quick response. */
const fadeDelayMs = { screen: 700, area: 150 };

function Backdrop({ color, covers, style, ...rest }: { color: string; covers: keyof typeof fadeDelayMs } & ViewProps) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: 1,
      delay: fadeDelayMs[covers],
      duration: 250,
      useNativeDriver: supportsNativeDriver,
    });
    fade.start();
    return () => fade.stop();
  }, [opacity, covers]);
  return <Animated.View {...rest} style={[styles.area, style, { backgroundColor: color, opacity }]} />;
}

const createScreenLoader = connectSlice(Loader, []);

/**
 * Creates a loader that covers the screen while one of these mutations is running. Queries are not allowed, since
 * components show placeholders for missing data.
 */
export const createLoader = <State,>(
  sliceName: SliceOf<State, object>,
  requests: readonly Exclude<RequestOrRootType, string>[],
) => {
  const query = requests.find(({ rootType }) => requestHandlerOf(`${rootType}/TRIGGER`)?.isQuery);
  if (query) throw new Error(`createLoader only takes mutations, but ${query.rootType} is a query.`);
  return createScreenLoader<State>(sliceName as never, requests);
};

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', zIndex: 100 },
  indicator: { height: 100, borderRadius: 10, alignItems: 'center', justifyContent: 'center', zIndex: 1 },
});
