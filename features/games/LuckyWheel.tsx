import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { supportsNativeDriver } from '#/ui-kit/base/supportsNativeDriver';
import { G, Path, Svg, SvgText } from '#/ui-kit/base/svg';
import { readableOn, type ThemeColorName, useTheme } from '#/ui-kit/theme';
import { useDrag } from '#/ui-kit/useDrag';
import { arcPath, pointOnCircle } from '#/ui-kit/widgets/arcPath';
import { sliceAtTop, sliceDegrees, type WheelSlice, wheelSlices } from './wheelSlices';

export interface LuckyWheelHandle {
  spin(): void;
}

interface Props {
  size: number;
  onSpinningStart: () => void;
  onSpinningEnd: (slice: WheelSlice) => void;
  ref?: Ref<LuckyWheelHandle>;
}

/** In degrees per millisecond. */
const slowestSpin = 0.1;
const friction = 0.998;

/** Spins when `spin()` is called or the user swipes, and slows down by itself. */
export function LuckyWheel({ size, onSpinningStart, onSpinningEnd, ref }: Props) {
  const { Colors, Fonts } = useTheme();
  const [turned] = useState(() => new Animated.Value(0));
  const isSpinning = useRef(false);

  const spinAt = (velocity: number) => {
    // The velocity can be NaN if a swipe ends at once.
    if (isSpinning.current || !(Math.abs(velocity) >= slowestSpin)) return;
    isSpinning.current = true;
    onSpinningStart();
    Animated.decay(turned, { velocity, deceleration: friction, useNativeDriver: supportsNativeDriver }).start(() =>
      turned.stopAnimation((angle) => {
        isSpinning.current = false;
        onSpinningEnd(sliceAtTop(angle));
      }),
    );
  };
  useImperativeHandle(ref, () => ({ spin: () => spinAt(1.5 + Math.random() * 1.5) }));

  const middle = size / 2;
  const swipe = useDrag({
    onEnd({ nativeEvent }, { vx, vy, dx, dy }) {
      // Angular velocity of the finger around the center. The touch may have passed it on any side.
      const [x, y] = [nativeEvent.locationX - dx / 2 - middle, nativeEvent.locationY - dy / 2 - middle];
      const distance = Math.max(Math.hypot(x, y), middle / 4);
      spinAt((((x * vy - y * vx) / distance ** 2) * 180) / Math.PI);
    },
  });

  const colorOf = ({ color }: WheelSlice) => Colors[color as ThemeColorName] ?? color;
  const rotate = turned.interpolate({ inputRange: [0, 360], outputRange: ['0deg', '360deg'] });
  return (
    <View {...swipe} style={[styles.wheel, { width: size, height: size, backgroundColor: Colors.GrayBackground }]}>
      <Animated.View pointerEvents="none" style={{ transform: [{ rotate }] }}>
        <Svg width={size} height={size}>
          {wheelSlices.map((slice, index) => {
            const start = index * sliceDegrees;
            const half = start + sliceDegrees / 2;
            const { x, y } = pointOnCircle(middle, middle * 0.62, half);
            return (
              <G key={slice.id}>
                <Path
                  d={`${arcPath(middle, middle - 6, start, sliceDegrees)}L${middle} ${middle}Z`}
                  fill={colorOf(slice)}
                />
                <SvgText
                  x={x}
                  y={y}
                  fill={readableOn(colorOf(slice), Colors.PrimaryInvertedColor)}
                  fontFamily={Fonts.Default}
                  fontSize={12}
                  textAnchor="middle"
                  alignmentBaseline="middle"
                  transform={`rotate(${half - 90} ${x} ${y})`}
                >
                  {slice.label}
                </SvgText>
              </G>
            );
          })}
        </Svg>
      </Animated.View>
      <View pointerEvents="none" style={[styles.knob, { borderTopColor: Colors.PrimaryColor }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: { alignSelf: 'center', borderRadius: 999, touchAction: 'none', userSelect: 'none' } as object,
  knob: {
    position: 'absolute',
    top: -6,
    alignSelf: 'center',
    borderTopWidth: 26,
    borderLeftWidth: 12,
    borderRightWidth: 12,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
});
