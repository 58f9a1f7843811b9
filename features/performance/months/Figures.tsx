import { StyleSheet, View } from 'react-native';
import { Icon, Text, Touchable } from '#/ui-kit/base';

export type Column = readonly [title: string, value: string];

interface Props {
  name: string | undefined;
  columns: readonly Column[];
  isShaded?: boolean;
  /** Shows the columns below each other. */
  isOpen?: boolean;
  /** Not given if the row can't be expanded. */
  onToggle?: () => void;
}

/** A task with its target and its results. */
export function Figures({ name, columns, isShaded, isOpen, onToggle }: Props) {
  const head = (
    <>
      <Text weight="600" style={styles.name}>
        {name}
      </Text>
      {onToggle && <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} color="SoftGray" />}
    </>
  );
  return (
    <View style={[styles.row, isShaded && styles.shaded]}>
      {onToggle ? (
        <Touchable aria-expanded={!!isOpen} onPress={onToggle} style={styles.head}>
          {head}
        </Touchable>
      ) : (
        <View style={styles.head}>{head}</View>
      )}
      <View style={isOpen ? styles.lines : styles.columns}>
        {columns.map(([title, value], index) => (
          <View key={title} style={isOpen ? styles.line : [styles.column, index > 0 && styles.divided]}>
            <Text size="SmallSize" color="SecondaryTextColor" align={isOpen ? 'left' : 'center'}>
              {title}
            </Text>
            <Text weight="700">{value}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { padding: 12, gap: 8 },
  shaded: { backgroundColor: '#F8F9FC' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 28 },
  name: { flex: 1 },
  columns: { flexDirection: 'row' },
  column: { flex: 1, alignItems: 'center', gap: 2 },
  divided: { borderLeftWidth: 1, borderColor: '#E3E8EF' },
  lines: { gap: 6 },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 8 },
});
