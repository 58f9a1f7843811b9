import { useDrawerStatus } from '@react-navigation/drawer';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';

/** The transform of a card while the drawer is open. While it is closed, all cards lie on top of each other. */
export interface SlidingCardProps {
  scale: number;
  /**
   * Horizontal offset. The card only moves and is scaled: another width would lay out its screen again in every frame.
   */
  right: number;
  down?: number;
  isRound?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Only sets the start and the end. A CSS transition animates between them. */
export function SlidingCard({ scale, right, down = 0, isRound = true, style, children }: SlidingCardProps) {
  const isOpen = useDrawerStatus() === 'open';
  const cardStyle: ViewStyle = {
    borderRadius: isOpen && isRound ? 24 : 0,
    transform: isOpen
      ? [{ translateX: right }, { translateY: down }, { scale }, { rotate: '-12deg' }]
      : [{ translateX: 0 }, { translateY: 0 }, { scale: 1 }, { rotate: '0deg' }],
  };
  return <View style={[style, cardStyle, slideTransition]}>{children}</View>;
}

const slideTransition = {
  transitionProperty: ['transform', 'borderRadius'],
  transitionDuration: '300ms',
} as ViewStyle;
