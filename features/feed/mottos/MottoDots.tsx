import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '#/ui-kit/theme';
import { indexesAround } from '#/ui-kit/widgets/indexesAround';

interface DotSize {
  width?: number;
  height?: number;
}

export interface MottoDotsProps {
  count: number;
  activeIndex: number;
  /** 10 by 10 by default. */
  pageDotStyle?: DotSize;
  inActivePageDotStyle?: DotSize;
  inActivePageDotColor?: string;
  pagination?: StyleProp<ViewStyle>;
}

const maxDots = 9;

/** The page dots of the banners, which lie over their lower part. */
export function MottoDots({ count, activeIndex, ...appearance }: MottoDotsProps) {
  const { Colors } = useTheme();
  if (count < 2) return null;
  return (
    <View aria-hidden pointerEvents="none" style={[styles.row, appearance.pagination]}>
      {indexesAround(activeIndex, count, maxDots).map((index) => {
        const isActive = index === activeIndex;
        const { width, height } = (isActive ? appearance.pageDotStyle : appearance.inActivePageDotStyle) ?? {};
        const color = isActive ? Colors.PrimaryColor : (appearance.inActivePageDotColor ?? `${Colors.PrimaryColor}8A`);
        return (
          <View
            key={index}
            style={[styles.dot, { width: width || 10, height: height || 10, backgroundColor: color }]}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    bottom: 50,
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { marginHorizontal: 8, borderRadius: 5 },
});
