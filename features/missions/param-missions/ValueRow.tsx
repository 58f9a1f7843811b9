/*
 * Fixes the format and the font sizes of a row of values, so a caller chooses only the values,
 * earned or declared ones, and the weight.
 */
import type { ValueInfo } from '#/data/records';
import { readableColorOf } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';

interface ValueRowProps {
  values?: readonly ValueInfo[] | null;
  /** Shows earned values instead of declared ones. */
  showEarned?: boolean;
  /**
   * `NeighborStrip` sets this for the party's own value, to set it apart from its neighbors.
   */
  isBold?: boolean;
}

export function ValueRow({ values, showEarned = false, isBold = false }: ValueRowProps) {
  const theme = useTheme();
  return (
    <ValueInfos
      valueInfos={values}
      useSeparator
      showDecimal
      showEarnedValue={showEarned}
      fontSize={10}
      unitSize={14}
      textStyle={{ color: readableColorOf(theme, 'ValueColor'), fontWeight: isBold ? '700' : '400' }}
    />
  );
}
