import Animated from 'react-native-reanimated';
import type { SharedElementProps } from './SharedElement';

/** Part of a card that the next screen shows too: it moves from one place to the other. */
export function SharedElement({ tag, style, children }: SharedElementProps) {
  return (
    <Animated.View sharedTransitionTag={tag} style={style}>
      {children}
    </Animated.View>
  );
}
