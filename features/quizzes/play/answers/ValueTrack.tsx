import { type ReactNode, useRef } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { adjustableProps } from '#/ui-kit/adjustableProps';
import { useDrag } from '#/ui-kit/useDrag';

interface Props {
  label?: string;
  value: number;
  /** The values go from 1 to this one. */
  max: number;
  onChange: (value: number) => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A slider for whole numbers, drawn by its children. */
export function ValueTrack({ label, value, max, onChange, style, children }: Props) {
  const width = useRef(0);
  const start = useRef(0);
  const pick = (x: number) => {
    const next = Math.min(max, Math.max(1, Math.ceil((x / (width.current || 1)) * max)));
    if (next !== value) onChange(next);
  };
  const grip = useDrag({
    onStart: ({ nativeEvent }) => {
      start.current = nativeEvent.locationX;
      pick(start.current);
    },
    onMove: (_event, { dx }) => pick(start.current + dx),
  });
  return (
    <View
      {...grip}
      {...adjustableProps({
        value,
        max,
        move: (step) => {
          const next = value + step;
          if (next >= 1 && next <= max) onChange(next);
        },
      })}
      aria-label={label}
      onLayout={({ nativeEvent }) => {
        width.current = nativeEvent.layout.width;
      }}
      style={[styles.track, style]}
    >
      {/* `locationX` is measured from the touched view, which has to be the track. */}
      <View pointerEvents="none" aria-hidden style={styles.fill}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Keeps browsers from scrolling instead.
  track: Platform.select({
    web: { touchAction: 'none', cursor: 'pointer', userSelect: 'none' } as object,
    default: {},
  }),
  fill: { width: '100%' },
});
