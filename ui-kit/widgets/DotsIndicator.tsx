/*
 * Drives a row of dots from one looping value, `phase`, which an effect runs at constant speed
 * while the component is mounted; each dot derives its opacity and scale from its own stretch of
 * it.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { supportsNativeDriver } from '../base/supportsNativeDriver';

const dots = [0, 1, 2];
const stepMs = 160;

/** Three dots that swell one after the other. */
export function DotsIndicator({ color, size = 10 }: { color: string; size?: number }) {
  const [phase] = useState(() => new Animated.Value(0));

  useEffect(() => {
    // Runs from 0 to 5 in 800 ms. The last dot is back at rest at 4, so a short pause follows, and
    // the restart at 0 looks the same as the end.
    const animation = Animated.loop(
      Animated.timing(phase, {
        toValue: dots.length + 2,
        duration: stepMs * (dots.length + 2),
        easing: Easing.linear,
        useNativeDriver: supportsNativeDriver,
      }),
    );
    animation.start();
    return () => animation.stop();
  }, [phase]);

  return (
    <View style={[styles.row, { gap: size * 0.7 }]} aria-hidden>
      {dots.map((dot) => {
        // Dot 1 grows from 1 to 2 and shrinks until 3, overlapping its neighbors by one step.
        // Clamping keeps it at rest outside that range.
        const swelling = { inputRange: [dot, dot + 1, dot + 2], extrapolate: 'clamp' as const };
        const appearance = {
          opacity: phase.interpolate({ ...swelling, outputRange: [0.45, 1, 0.45] }),
          transform: [{ scale: phase.interpolate({ ...swelling, outputRange: [0.8, 1.25, 0.8] }) }],
        };
        const shape = { width: size, height: size, borderRadius: size / 2, backgroundColor: color };
        return <Animated.View key={dot} style={[shape, appearance]} />;
      })}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' } });
