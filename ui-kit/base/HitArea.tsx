import type { Insets } from 'react-native';
import { View, type ViewStyle } from 'react-native';

export interface HitAreaProps {
  hitSlop?: number | Insets | null;
  /** What is pressed is an icon and nothing else: it needs at least as much room as a finger. */
  isIcon: boolean;
}

const fingerWidth = 44;
// Phones end it at the edge of what lies around; here it must not reach over the neighbours.
const farthest = 14;

/** Makes what is pressed larger than what is seen. Phones know that by "hitSlop", browsers don't. */
export function HitArea({ hitSlop, isIcon }: HitAreaProps) {
  if (!hitSlop && !isIcon) return null;
  const edge = (side: keyof Insets) => {
    const beyond = Math.min(farthest, (typeof hitSlop === 'number' ? hitSlop : hitSlop?.[side]) ?? 0);
    return isIcon ? `min(${-beyond}px, 50% - ${fingerWidth / 2}px)` : -beyond;
  };
  const area = {
    position: 'absolute',
    top: edge('top'),
    right: edge('right'),
    bottom: edge('bottom'),
    left: edge('left'),
  };
  return <View style={area as ViewStyle} />;
}
