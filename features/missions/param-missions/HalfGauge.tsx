import { Animated, StyleSheet, View } from 'react-native';
import { rounded } from '#/data/core';
import { Text } from '#/ui-kit/base';
import { Path, Svg } from '#/ui-kit/base/svg';
import { useTheme } from '#/ui-kit/theme';
import { arcPath } from '#/ui-kit/widgets/arcPath';
import { ProgressArc, useFilling } from '#/ui-kit/widgets/ProgressArc';
import { progressOf } from '#/ui-kit/widgets/ProgressBar';
import { gaugeColor, type GaugeColors } from './gauge';

interface HalfGaugeProps extends GaugeColors {
  progress: number;
  /** Width and height. The arc fills the upper half, and the lower one is empty. */
  size: number;
  /** Doesn't cap the percentage at 100. */
  showRealProgress?: boolean;
}

const strokeWidth = 20;
const trackWidth = 30;
const capSize = 40;

/** Where the scale's labels go: `x` from the sides, below the arc's ends, and `y` lower, to leave room for the disc. */
export const gaugeEnd = { x: trackWidth / 2, y: 17 };

/** A semicircle that fills from left to right, with the percentage in a disc at its tip. */
export function HalfGauge({ progress, size, showRealProgress, ...ownColors }: HalfGaugeProps) {
  const { Colors } = useTheme();
  const fill = showRealProgress ? progress : Math.min(100, progress);
  const center = size / 2;
  const tip = useFilling(Math.min(100, Math.max(0, fill)) / 100);
  const rotateTo = (end: string) => ({ rotate: tip.interpolate({ inputRange: [0, 1], outputRange: ['0deg', end] }) });
  const edge = (size - trackWidth) / 2;

  return (
    <View style={{ width: size, height: size }} {...progressOf(fill)}>
      <Svg width={size} height={size} style={StyleSheet.absoluteFill} aria-hidden>
        <Path
          d={arcPath(center, edge, -90, 180)}
          fill="none"
          stroke="rgba(0, 0, 0, .05)"
          strokeWidth={trackWidth}
          strokeDasharray={[5, 10]}
        />
      </Svg>
      <View style={styles.arc}>
        <ProgressArc
          progress={fill}
          size={size - (trackWidth - strokeWidth)}
          strokeWidth={strokeWidth}
          color={gaugeColor(fill, Colors, ownColors)}
          direction="right"
          start={-90}
          sweep={180}
        />
      </View>
      <Animated.View style={[StyleSheet.absoluteFill, { transform: [rotateTo('180deg')] }]}>
        <Animated.View
          style={[
            styles.cap,
            { top: center - capSize / 2, left: center - edge - capSize / 2, transform: [rotateTo('-180deg')] },
          ]}
        >
          <View style={[styles.disc, { backgroundColor: Colors.DefaultBackground }]}>
            <Text size={10} weight="500" color="PrimaryDarkColor" maxFontSizeMultiplier={1}>
              {`%${rounded(fill)}`}
            </Text>
          </View>
        </Animated.View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  arc: { position: 'absolute', top: (trackWidth - strokeWidth) / 2, left: (trackWidth - strokeWidth) / 2 },
  cap: {
    position: 'absolute',
    width: capSize,
    height: capSize,
    borderRadius: capSize / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(150, 150, 150, .2)',
  },
  disc: { width: 28, height: 28, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
});
