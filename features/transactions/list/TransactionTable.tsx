import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScoreLine, ValueInfo } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { List, type ListProps, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { dateText, t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';

export interface Column<Row> {
  title: string;
  render: (row: Row) => ReactNode;
  /** Width relative to the other columns. */
  share?: number;
  /** Fixed width, so that small screens don't cut the content off. */
  width?: number;
  /** Aligns the content of a column with a fixed width to the left instead of the center. */
  startsLeft?: boolean;
}

/** How to show one type of transactions. */
export interface Table<Row> {
  keyOf: (row: Row, index: number) => string | number;
  columns: readonly Column<Row>[];
  /** Returns what a press does, or null if the row has no details. */
  open?: (row: Row) => (() => void) | null;
  /** For analytics, together with `detailsOf`. */
  eventName?: string;
  detailsOf?: (row: Row) => object;
}

interface Props<Row> extends Pick<ListProps<Row>, 'page' | 'scrollResetKey' | 'onEndReached' | 'isLoading'> {
  table: Table<Row>;
  rows: readonly Row[];
  /** Scrolls away with the rows, while the column titles stay. */
  header?: ReactElement;
  empty?: ReactElement;
}

const titles = 'titles';
const sizeOf = <Row,>({ share = 1, width, startsLeft }: Column<Row>, scale: number) =>
  width ? [{ width: width * scale }, !startsLeft && styles.centered] : { flex: share };

/** Makes the text a little smaller on small phones, so that rows fit on one line. */
const useScale = () => (useScreenSize().width < 360 ? 11 / 12 : 1);

export function TransactionTable<Row extends object>({ table, rows, header, empty, ...list }: Props<Row>) {
  const items: readonly (Row | typeof titles)[] = rows.length ? [titles, ...rows] : [];
  return (
    <List
      {...list}
      items={items}
      keyExtractor={(item, index) => (item === titles ? titles : table.keyOf(item as Row, index))}
      renderItem={({ item }) =>
        item === titles ? <Titles table={table} /> : <TransactionRow table={table} row={item as Row} />
      }
      stickyHeaderIndices={rows.length ? [0] : undefined}
      header={header && <View style={styles.header}>{header}</View>}
      loading={
        <>
          <Titles table={table} />
          {[0, 1, 2, 3, 4, 5].map((row) => (
            <Skeleton key={row} height={52} radius={8} style={styles.coming} />
          ))}
        </>
      }
      empty={empty}
      contentStyle={styles.content}
    />
  );
}

function Titles<Row>({ table }: { table: Table<Row> }) {
  const { Colors } = useTheme();
  const scale = useScale();
  return (
    <View style={[styles.row, styles.titles, { backgroundColor: Colors.DefaultPageBackground }]}>
      {table.columns.map((column) => (
        <View key={column.title} style={sizeOf(column, scale)}>
          <Cell isTitle>{column.title}</Cell>
        </View>
      ))}
    </View>
  );
}

function TransactionRow<Row>({ table, row }: { table: Table<Row>; row: Row }) {
  const { Colors, Elevation } = useTheme();
  const scale = useScale();
  const open = table.open?.(row);
  const appearance = [styles.row, styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }];
  const cells = table.columns.map((column) => (
    <View key={column.title} style={sizeOf(column, scale)}>
      {column.render(row)}
    </View>
  ));
  if (!open) {
    return (
      <View accessible style={appearance}>
        {cells}
      </View>
    );
  }
  return (
    <Touchable eventName={table.eventName} eventParams={table.detailsOf?.(row)} onPress={open} style={appearance}>
      {cells}
    </Touchable>
  );
}

function Cell({ isTitle, children }: { isTitle?: boolean; children: ReactNode }) {
  const { Text: Sizes } = useTheme();
  return (
    <Text
      size={Sizes.SmallSize * useScale()}
      weight={isTitle ? '700' : undefined}
      numberOfLines={isTitle ? 1 : 2}
      adjustsFontSizeToFit={isTitle}
    >
      {children}
    </Text>
  );
}

export const cellOf = (text: string | number | null | undefined) => <Cell>{text}</Cell>;
export const dayColumn = <Row,>(timeOf: (row: Row) => string | null | undefined): Column<Row> => ({
  title: t('transaction_general_date'),
  width: 72,
  startsLeft: true,
  // The zero-width space makes large text break before the year instead of within it.
  render: (row) => cellOf(dateText(timeOf(row), 'DD/MM/\u200BYYYY')),
});
export const valuesCell = (values: readonly ValueInfo[] | null | undefined) => (
  <ValueInfos valueInfos={values} fontSize={10} useSeparator showDecimal isNullable={false} />
);

/** Converts booked points to what `ValueInfos` shows. */
export const valuesOf = (lines: readonly ScoreLine[] | null | undefined): ValueInfo[] =>
  (lines ?? []).map(({ Score, TotalScore, ScoreType }, index) => ({
    Id: index,
    Value: TotalScore ?? Score,
    EarnedValue: TotalScore ?? Score,
    Abbreviation: ScoreType?.Abbreviation,
    Icon: ScoreType?.Icon,
    ValueInfoType: 'SCR',
  }));

const styles = StyleSheet.create({
  content: { paddingHorizontal: 8, paddingBottom: 90 },
  // Cancels the padding of the list.
  header: { marginHorizontal: -8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, paddingHorizontal: 8, paddingVertical: 6 },
  // As wide as the screen, to cover the shadows of the rows that scroll below them.
  titles: { marginHorizontal: -8, paddingHorizontal: 16 },
  card: { marginVertical: 4, borderRadius: 8 },
  coming: { marginVertical: 4 },
  centered: { alignItems: 'center' },
});
