import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '#/ui-kit/base';
import { Path, Svg } from '#/ui-kit/base/svg';

interface ArrowShapeProps {
  /** For the right edge of the screen. */
  isReversed?: boolean;
  fill?: string;
  fillOpacity?: number;
  style?: StyleProp<ViewStyle>;
}

/** A tab that grows out of the screen's edge, with an arrow on it. */
export function ArrowShape({ isReversed = false, fill = '#FFFFFF', fillOpacity = 0.8, style }: ArrowShapeProps) {
  return (
    <View style={[styles.tab, style]}>
      <Svg width={57} height={189} aria-hidden style={isReversed && styles.reversed}>
        <Path d="M0 0C2 34 48 52 48 94.5S2 155 0 189z" fill={fill} fillOpacity={fillOpacity} />
      </Svg>
      <View style={[styles.icon, isReversed ? styles.atEnd : styles.atStart]}>
        <Icon outline={isReversed ? 'chevron-right' : 'chevron-left'} size={32} color="PrimaryColor" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { width: 57, height: 189 },
  reversed: { transform: [{ rotate: '180deg' }] },
  icon: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  atStart: { alignItems: 'flex-start', paddingLeft: 6 },
  atEnd: { alignItems: 'flex-end', paddingRight: 6 },
});
