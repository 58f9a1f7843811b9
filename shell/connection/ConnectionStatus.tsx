/*
 * Compares each ping result with the one before and shows a banner for a few seconds when the
 * quality changes. The effect passes the average to `nextQuality`, remembers the outcome in a ref,
 * and sets the state that the banner renders from. A timer then hides the banner again.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { PingResult } from '#/data/common';
import { Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import type { ThemeColorName } from '#/ui-kit/theme';
import { useTheme } from '#/ui-kit/theme';
import { useTimer } from '#/ui-kit/useTimer';
import { Announce } from '#/ui-kit/widgets/Announce';
import type { Quality } from './quality';
import { nextQuality } from './quality';

/**
 * How long a message stays depends on the quality: `bad` is shown for 5 seconds, the others for 2.
 */
const messages: Record<Quality, { text: string; color: ThemeColorName; shownMs: number }> = {
  bad: { text: 'Bağlantı zayıf', color: 'ErrorColor', shownMs: 5000 },
  slow: { text: 'Bağlantıda yavaşlama var', color: 'WaitingColor', shownMs: 2000 },
  good: { text: 'Bağlantı iyi', color: 'ActiveGreen', shownMs: 2000 },
};

interface Props {
  connectionStatus: PingResult | null;
}

/** Shows a short message when the connection becomes bad, slow or good again. */
export function ConnectionStatus({ connectionStatus }: Props) {
  const { Colors, Space } = useTheme();
  const { top } = useSafeAreaInsets();
  const [isShown, setShown] = useState(false);
  const [quality, setQuality] = useState<Quality | null>(null);
  // A ref, because the effect both reads and writes it: updating it neither renders again nor
  // restarts the effect.
  const last = useRef<{ result: PingResult | null; quality: Quality | null }>({ result: null, quality: null });
  const timer = useTimer();

  useEffect(() => {
    const before = last.current;
    // The effect can run again with the same result object, which must not count as a new
    // measurement.
    if (before.result === connectionStatus) return;
    // The first result after none is only stored, and losing the result hides the banner. The
    // quality survives the gap: if it was `bad`, the second result after the gap is still compared
    // with `bad`.
    if (!before.result || !connectionStatus) {
      last.current = { ...before, result: connectionStatus };
      setShown(false);
      return;
    }
    const next = nextQuality(before.quality, connectionStatus.avg);
    last.current = { result: connectionStatus, quality: next };
    // Silent while the quality stays the same. From `good`, averages of 600, 650 and 950 show
    // `slow`, nothing, then `bad`. `next` is null only if the quality before was null too, so the
    // second check just narrows the type.
    if (next === before.quality || !next) return;
    setQuality(next);
    setShown(true);
    timer.start(() => setShown(false), messages[next].shownMs);
  }, [connectionStatus, timer]);

  // `quality` keeps its value after the banner is hidden, so `isShown` alone ends a message.
  if (!isShown || !quality) return null;
  const { text, color } = messages[quality];
  return (
    <View
      pointerEvents="none"
      style={[styles.banner, { top, padding: Space.Small, backgroundColor: Colors[color] ?? undefined }]}
    >
      <Announce>{text}</Announce>
      <Text size="SmallSize" weight="700" color="PrimaryInvertedColor" align="center">
        {text}
      </Text>
    </View>
  );
}

export const createConnectionStatus = connectSlice(ConnectionStatus, (slice: Props) => ({
  connectionStatus: slice.connectionStatus,
}));

const styles = StyleSheet.create({
  banner: { position: 'absolute', left: 0, right: 0, zIndex: 100 },
});
