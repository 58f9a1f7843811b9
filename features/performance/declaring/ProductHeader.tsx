/*
 * Shows the product part of the sale form in one of two states. Without a product the whole row is
 * a button that leads to the picker; with one, its name and offers appear, and a link to change it
 * if `onChange` is given. It keeps no state, so the parent must pass the new product after a
 * choice.
 */
import { StyleSheet, View } from 'react-native';
import type { Activity } from '#/data/records';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { offersOf } from './products';

interface Props {
  /**
   * Null until the user has chosen one.
   */
  product: Activity | null;
  /** Opens the product picker. Not given if the product can't be changed. */
  onChange?: () => void;
}

/** The chosen product, or a button to choose one. */
export function ProductHeader({ product, onChange }: Props) {
  const { Colors } = useTheme();
  if (!product) {
    return (
      <Touchable
        eventName="declaration_product"
        onPress={onChange}
        style={[styles.row, styles.empty, { backgroundColor: Colors.LightGray }]}
      >
        <Text text="floating_filed_product" weight="600" style={styles.grow} />
        <Icon name="chevron-right" size={14} color="SoftGray" />
      </Touchable>
    );
  }
  return (
    <View style={styles.row}>
      <View style={styles.grow}>
        <Text weight="700">{product.Name}</Text>
        <ValueInfos valueInfos={offersOf(product)} useSeparator showDecimal showEarnedValue />
      </View>
      {onChange && (
        <Touchable eventName="declaration_product" hitSlop={10} onPress={onChange}>
          <Text text="floating_filed_change" color="PrimaryColor" style={styles.link} />
        </Touchable>
      )}
    </View>
  );
}

/**
 * `minWidth: 0` lets a long product name shrink and wrap instead of pushing the link out of the
 * row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  empty: { paddingHorizontal: 12, borderRadius: 8 },
  grow: { flex: 1, minWidth: 0 },
  link: { textDecorationLine: 'underline' },
});
