import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Topic } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Button, Icon, Text, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { useTimer } from '#/ui-kit/useTimer';
import { RadioRow } from '../RadioRow';
import { useContestColor } from '../useContestColor';

const groups = [
  {
    title: 'Eklenme Tarihi',
    orders: [
      { title: 'En yeni', value: 'CreateTimeUtc desc' },
      { title: 'En eski', value: 'CreateTimeUtc asc' },
    ],
  },
  {
    title: 'Oylamaya Göre',
    orders: [
      { title: 'En çok oyu alan', value: 'like desc' },
      { title: 'En az oyu alan', value: 'like asc' },
    ],
  },
  { title: 'Oylamaya Göre', orders: [{ title: 'Rastgele', value: 'random' }] },
];

interface Props {
  topic: Topic;
  active: unknown;
  onSearch: (order: unknown) => void;
  onClose: () => void;
}

const closingMs = 300;

/** Opens the search for outfits, or changes their order. */
export function OrderPanel({ topic, active, onSearch, onClose }: Props) {
  const { Colors, Elevation } = useTheme();
  const { height } = useScreenSize();
  const color = useContestColor();
  const timer = useTimer();
  const [selected, setSelected] = useState(active);
  const search = () => {
    onSearch(selected);
    timer.start(onClose, closingMs);
  };
  return (
    <View
      style={[styles.panel, Elevation.Level4, { maxHeight: height * 0.7, backgroundColor: Colors.DefaultBackground }]}
    >
      <ScrollView style={styles.orders} contentContainerStyle={styles.content}>
        <Touchable
          onPress={() => navigate('CombinationSearch', { topicId: topic.TopicId, topic })}
          style={[styles.search, { borderColor: Colors.GrayBackground }]}
        >
          <Icon outline="magnify" size={20} color="SoftGray" />
          <Text text="menu_search" color="SoftGray" style={styles.searchText} />
          <Icon outline="filter-variant" size={20} color="SoftGray" />
        </Touchable>
        {groups.map(({ title, orders }, index) => (
          <View key={index} role="radiogroup">
            <Text weight="600">{title}</Text>
            {orders.map((order) => (
              <RadioRow
                key={order.value}
                title={order.title}
                isChecked={order.value === selected}
                onPress={() => setSelected(order.value)}
              />
            ))}
          </View>
        ))}
      </ScrollView>
      <Button title="Ara" color={color} onPress={search} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { zIndex: 1 },
  // On short phones, the orders scroll and the button stays visible.
  orders: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 8, padding: 16, paddingBottom: 0 },
  button: { margin: 16 },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 44,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
  },
  searchText: { flex: 1, fontStyle: 'italic' },
});
