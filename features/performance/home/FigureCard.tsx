/*
 * Gives the large cards of the strip their shared look and picks their colors by position. Callers
 * get a pair from `colorsAt` and pass it to the card, together with the value as children and a
 * footer.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { useTenant } from '#/ui-kit/theme';

/**
 * The start and the end of a gradient that runs from the top left to the bottom right. A flat card
 * repeats one color.
 */
export type CardColors = readonly [string, string];

const gradients: readonly CardColors[] = [
  ['#1369E0', '#25367C'],
  ['#FFB957', '#FB6D21'],
  ['#F25389', '#8030E9'],
];
export const flatColors = ['#393536', '#ED192E', '#393536'] as const;

/** Returns the colors for a position in the strip. They repeat after three cards. */
export function colorsAt(place: number, isFlat: boolean, own?: readonly CardColors[] | null): CardColors {
  // The place counts from 0, so place 4 gives slot 1, the second color. Only the first three
  // entries of a tenant's own list are ever used.
  const slot = place % 3;
  const flat = flatColors[slot] ?? flatColors[0];
  // If a tenant's own list is too short, the first default gradient steps in, not the one for that
  // slot. With one own pair, place 1 finds nothing there and gets the blue pair.
  return isFlat ? [flat, flat] : ((own ?? gradients)[slot] ?? gradients[0] ?? [flat, flat]);
}

interface Props {
  name: string | undefined;
  colors: CardColors;
  width: number;
  /** Without it the card can't be pressed. */
  onPress?: () => void;
  /** Below the name. */
  line?: string;
  footer: ReactNode;
  children: ReactNode;
}

/** A large colored card with one value. */
export function FigureCard({ name, colors, width, onPress, line, footer, children }: Props) {
  // Decides only which arrow is drawn. The flat colors must already be in `colors`.
  const { hasFlatFigures } = useTenant();
  return (
    <Touchable role={onPress ? 'button' : 'none'} disabled={!onPress} onPress={onPress} style={{ width }}>
      <LinearGradient colors={colors} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.card}>
        <View style={styles.head}>
          <View style={styles.words}>
            <Text weight="700" color="#FFFFFF" numberOfLines={1}>
              {name}
            </Text>
            <Text size="SmallSize" color="#FFFFFF" numberOfLines={1}>
              {line ?? '\u00A0'}
            </Text>
          </View>
          {!onPress ? null : hasFlatFigures ? (
            <Icon outline="arrow-right" size={22} color="#FFFFFF" />
          ) : (
            <Icon outline="chevron-right" size={22} color="#FFFFFF" />
          )}
        </View>
        <View style={styles.figure}>{children}</View>
        <View style={styles.footer}>{footer}</View>
      </LinearGradient>
    </Touchable>
  );
}

/**
 * The minimum heights, and the non-breaking space in place of a missing line, keep the card from
 * jumping when the rank or the footer arrives.
 */
const styles = StyleSheet.create({
  card: { flexGrow: 1, minHeight: 150, padding: 16, borderRadius: 16, gap: 8 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  words: { flex: 1 },
  figure: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  footer: { alignItems: 'flex-end', minHeight: 18 },
});
