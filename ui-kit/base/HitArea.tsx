import type { Insets } from 'react-native';
import { View, type ViewStyle } from 'react-native';

export interface HitAreaProps {
  hitSlop?: number | Insets | null;
  /** The control is only an icon, so its touch area must be at least as large as a fingertip. */
  isIcon: boolean;
}

const fingerWidth = 44;
// Phones clip `hitSlop` to the parent view. Browsers don't, so keep the area from covering neighboring controls.
const maxSlop = 14;

/** Enlarges a control's touch area in browsers, which don't support `hitSlop`. */
export function HitArea({ hitSlop, isIcon }: HitAreaProps) {
  if (!hitSlop && !isIcon) return null;
  const edge = (side: keyof Insets) => {
    const beyond = Math.min(maxSlop, (typeof hitSlop === 'number' ? hitSlop : hitSlop?.[side]) ?? 0);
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
