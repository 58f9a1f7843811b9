import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';
import type { QuestionOption } from '#/data/records';
import { Icon, Text } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { adjustableProps } from '#/ui-kit/adjustableProps';
import { useDrag } from '#/ui-kit/useDrag';
import { PositionBadge, styles as boxStyles } from './OptionBox';

interface Props {
  option: QuestionOption;
  position: number;
  /** The number of rows. */
  count: number;
  /** Shows the position and a drag handle. Without a handle, any part of the row can be dragged. */
  isRanked: boolean;
  isHeld: boolean;
  /** How far the row moves to make room. Null while nothing is dragged. */
  shift: number | null;
  onHeight: (height: number) => void;
  onDrag: (way: number) => void;
  onDrop: (way: number) => void;
  onStep: (step: 1 | -1) => void;
}

export function OrderRow({ option, position, count, isRanked, isHeld, shift, ...props }: Props) {
  const { Colors } = useTheme();
  const [place] = useState(() => new Animated.Value(0));
  const [lift] = useState(() => new Animated.Value(0));

  // After a drop, the rows render in their new order. Reset their offsets before the next paint, or they would jump.
  useLayoutEffect(() => {
    if (isHeld) return;
    if (shift === null) return place.setValue(0);
    const run = Animated.timing(place, { toValue: shift, duration: 150, useNativeDriver: false });
    run.start();
    return () => run.stop();
  }, [place, shift, isHeld]);
  useLayoutEffect(() => {
    const easing = Easing.out(Easing.back(2));
    const run = Animated.timing(lift, { toValue: isHeld ? 1 : 0, duration: 300, easing, useNativeDriver: false });
    run.start();
    return () => run.stop();
  }, [lift, isHeld]);

  const grip = useDrag({
    onStart: () => props.onDrag(0),
    onMove: (_event, { dy }) => {
      place.setValue(dy);
      props.onDrag(dy);
    },
    onEnd: (_event, { dy }) => props.onDrop(dy),
  });

  const scale = lift.interpolate({ inputRange: [0, 1], outputRange: [1, 1.04] });
  return (
    <Animated.View
      {...(isRanked ? {} : grip)}
      onLayout={({ nativeEvent }) => props.onHeight(nativeEvent.layout.height)}
      {...adjustableProps({ value: position, max: count, move: (step) => props.onStep(step === 1 ? -1 : 1) })}
      aria-label={option.Description}
      style={[
        boxStyles.box,
        { backgroundColor: Colors.DefaultBackground, transform: [{ translateY: place }, { scale }] },
        !isRanked && styles.grip,
        isHeld && styles.held,
      ]}
    >
      {isRanked && (
        <View
          {...grip}
          {...preventFocus}
          testID={`handle_${option.QuestionOptionId}`}
          style={[styles.handle, styles.grip]}
        >
          <Icon outline="menu" size={24} color={`${Colors.PrimaryDarkColor}80`} />
        </View>
      )}
      {/* TalkBack would read it again. */}
      <Text aria-hidden size={15} weight="500" style={boxStyles.text}>
        {option.Description}
      </Text>
      {isRanked && <PositionBadge aria-hidden position={position} />}
    </Animated.View>
  );
}

// A mouse press on the handle would focus the row, and React Native for Web ends a gesture when a view around it loses
// the focus.
const preventFocus = Platform.select({
  web: { onMouseDown: (event: MouseEvent) => event.preventDefault() } as object,
  default: {},
});

const styles = StyleSheet.create({
  held: { zIndex: 1, elevation: 6, shadowColor: '#000', shadowOpacity: 0.2, shadowRadius: 10 },
  handle: { alignSelf: 'stretch', justifyContent: 'center', paddingLeft: 8, paddingRight: 12, marginLeft: -8 },
  // Keeps browsers from scrolling instead.
  grip: Platform.select({ web: { touchAction: 'none', cursor: 'grab', userSelect: 'none' } as object, default: {} }),
});
