/*
 * Turns the growth rate of one trend point into an icon, a color and a percentage. The direction
 * of the chevron follows the sign of the rate, while the color tells whether that change is good.
 */
import { StyleSheet, View } from 'react-native';
import type { TrendPoint } from '#/data/records';
import { Icon, readableColorOf, Text } from '#/ui-kit/base';
import { decimalText } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';

interface Props {
  point: TrendPoint | undefined;
  /** True if lower values are better. */
  isReversed: boolean;
}

/** The change from the previous period to the pinned one. */
export function GrowthRow({ point, isReversed }: Props) {
  const theme = useTheme();
  const { Colors, Text: Sizes } = theme;
  const { hasGrayDeclines } = useTenant();
  const size = Sizes.HeaderBigSize;
  const good = Colors.ProgressEnd ?? Colors.ActiveGreen;
  const bad = Colors.ProgressStart ?? Colors.ErrorColor;
  // For a reversed figure, a rate of 5 keeps its upward chevron but gets the bad color.
  const rising = isReversed ? bad : good;
  // Gray takes precedence over `isReversed`, so for such a tenant even a welcome decline is gray.
  const falling = hasGrayDeclines ? Colors.SoftGray : isReversed ? good : bad;
  const rate = point?.GrowingRate;

  if (!point) return <Icon outline="chevron-down-circle" size={size} color={falling} />;
  // Catches a missing rate as well as 0. Both show the same badge and %0, and only the text color
  // tells them apart.
  if (!rate) {
    return (
      <View style={styles.row}>
        <View style={[styles.badge, { width: size, height: size, backgroundColor: Colors.WaitingColor }]}>
          <Icon outline="approximately-equal" size={size - 4} color="#FFFFFF" />
        </View>
        <Text weight="700" color={readableColorOf(theme, rate === 0 ? 'WaitingColor' : 'SoftGray')}>
          %0
        </Text>
      </View>
    );
  }
  const color = rate > 0 ? rising : falling;
  return (
    <View style={styles.row}>
      <Icon outline={rate > 0 ? 'chevron-up-circle' : 'chevron-down-circle'} size={size} color={color} />
      <Text weight="700" color={readableColorOf(theme, color)}>{`%${decimalText(rate)}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  badge: { borderRadius: 99, alignItems: 'center', justifyContent: 'center' },
});
