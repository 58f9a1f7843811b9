import { useDrawerStatus } from '@react-navigation/drawer';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';

/** How a card lies while the drawer is open. Closed, all cards lie straight on top of each other. */
export interface SlidingCardProps {
  scale: number;
  /** So far it moves. It keeps its size: its page would otherwise be laid out anew for each step. */
  right: number;
  down?: number;
  isRound?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Knows the two ends of its movement; the browser draws what lies between. */
export function SlidingCard({ scale, right, down = 0, isRound = true, style, children }: SlidingCardProps) {
  const isOpen = useDrawerStatus() === 'open';
  const place: ViewStyle = {
    borderRadius: isOpen && isRound ? 24 : 0,
    transform: isOpen
      ? [{ translateX: right }, { translateY: down }, { scale }, { rotate: '-12deg' }]
      : [{ translateX: 0 }, { translateY: 0 }, { scale: 1 }, { rotate: '0deg' }],
  };
  return <View style={[style, place, glide]}>{children}</View>;
}

const glide = {
  transitionProperty: ['transform', 'borderRadius'],
  transitionDuration: '300ms',
} as ViewStyle;
