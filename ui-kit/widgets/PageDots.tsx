import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '../base/Touchable';
import { useTheme } from '../theme';
import { indexesAround } from './indexesAround';

export interface PageDotsProps {
  count: number;
  activeIndex: number;
  color?: string;
  passiveColor?: string;
  /** Makes the dots pressable, for users who can't swipe. */
  onPress?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
}

const maxDots = 15;

/** A dot for each page, with the current one highlighted. If there are many, only the nearest have a dot. */
export function PageDots({ count, activeIndex, color, passiveColor, onPress, style }: PageDotsProps) {
  const { Colors } = useTheme();
  const active = color ?? Colors.AccentColor;
  const renderDot = (index: number) => {
    const isActive = index === activeIndex;
    const appearance = isActive
      ? [styles.active, { backgroundColor: active }]
      : [styles.passive, { backgroundColor: passiveColor ?? `${active}5A` }];
    if (!onPress) return <View key={index} style={appearance} />;
    return (
      <Touchable
        key={index}
        aria-label={`${index + 1} / ${count}`}
        role="tab"
        aria-selected={isActive}
        hitSlop={{ top: 12, bottom: 12, left: 3, right: 3 }}
        onPress={() => onPress(index)}
        style={appearance}
      />
    );
  };
  return (
    <View role={onPress && 'tablist'} style={[styles.row, style]} aria-hidden={!onPress}>
      {indexesAround(activeIndex, count, maxDots).map(renderDot)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 10, gap: 6, alignItems: 'center', justifyContent: 'center' },
  active: { width: 10, height: 10, borderRadius: 5 },
  passive: { width: 6, height: 6, borderRadius: 3 },
});
