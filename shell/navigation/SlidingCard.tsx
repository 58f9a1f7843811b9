import { useDrawerStatus } from '@react-navigation/drawer';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';

/** How a card lies while the drawer is open. Closed, all cards lie straight on top of each other. */
export interface SlidingCardProps {
  scale: number;
  marginLeft: number;
  marginTop?: number;
  isRound?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Knows the two ends of its movement; the browser draws what lies between. */
export function SlidingCard({ scale, marginLeft, marginTop = 0, isRound = true, style, children }: SlidingCardProps) {
  const isOpen = useDrawerStatus() === 'open';
  const place: ViewStyle = {
    marginTop: isOpen ? marginTop : 0,
    marginLeft: isOpen ? marginLeft : 0,
    borderRadius: isOpen && isRound ? 24 : 0,
    transform: [{ scale: isOpen ? scale : 1 }, { rotate: isOpen ? '-12deg' : '0deg' }],
  };
  return <View style={[style, place, glide]}>{children}</View>;
}

const glide = {
  transitionProperty: ['transform', 'marginTop', 'marginLeft', 'borderRadius'],
  transitionDuration: '300ms',
} as ViewStyle;
