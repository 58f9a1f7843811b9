import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { useTheme } from '#/ui-kit/theme';

interface Props {
  /** Scrolls away above the tabs. */
  header: ReactNode;
  targets: ReactNode;
  /** A list that scrolls by itself. */
  ranking: ReactNode;
}

const tabs = [
  { value: 0, name: 'Hedeflerim' },
  { value: 1, name: 'Liderlik Tablosu' },
];

/** A month's targets, and who has done best in it. */
export function MonthPage({ header, targets, ranking }: Props) {
  const { Colors } = useTheme();
  const [tab, setTab] = useState(0);
  const menu = (
    <View style={[styles.tabs, { backgroundColor: Colors.DefaultPageBackground }]}>
      <SecondaryMenu
        items={tabs}
        titleMember="name"
        valueMember="value"
        activeItemValue={tab}
        onItemSelected={({ value }) => setTab(value)}
      />
    </View>
  );
  if (tab === 1) {
    return (
      <View style={styles.page}>
        <View style={styles.header}>{header}</View>
        {menu}
        {ranking}
      </View>
    );
  }
  return (
    <ScrollView stickyHeaderIndices={[1]} showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
      <View style={styles.header}>{header}</View>
      {menu}
      <View style={styles.targets}>{targets}</View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, minHeight: 0 },
  // The menu in it has a margin of its own.
  header: { paddingTop: 16, paddingHorizontal: 8, gap: 12 },
  tabs: { paddingHorizontal: 16, paddingBottom: 8 },
  content: { paddingBottom: 110 },
  targets: { paddingHorizontal: 16, gap: 12 },
});
