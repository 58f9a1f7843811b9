import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

interface Props {
  /** "image." or "name." and the mission's id. */
  tag: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Part of a card that the next screen shows too: where the platform can, it moves from one place to the other. */
export function SharedElement({ tag, style, children }: Props) {
  return (
    <Animated.View sharedTransitionTag={tag} style={style}>
      {children}
    </Animated.View>
  );
}
