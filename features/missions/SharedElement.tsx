import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';

export interface SharedElementProps {
  /** "image." or "name." and the mission's id. */
  tag: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Part of a card that the next screen shows too. A browser moves nothing between pages. */
export function SharedElement({ style, children }: SharedElementProps) {
  return <View style={style}>{children}</View>;
}
