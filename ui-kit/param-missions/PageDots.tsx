import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '../theme';

interface PageDotsProps {
  count: number;
  activeIndex: number;
  passiveColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** Tells how many pages there are and which one is in view. */
export function PageDots({ count, activeIndex, passiveColor, style }: PageDotsProps) {
  const { Colors } = useTheme();
  const passive = [styles.passive, { backgroundColor: passiveColor ?? `${Colors.PrimaryColor}5A` }];
  return (
    <View style={[styles.row, style]} aria-hidden>
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={index === activeIndex ? [styles.active, { backgroundColor: Colors.PrimaryColor }] : passive} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 16, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  active: { width: 10, height: 10, borderRadius: 5 },
  passive: { width: 6, height: 6, borderRadius: 3 },
});
