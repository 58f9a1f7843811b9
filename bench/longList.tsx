import { registerRootComponent } from 'expo';
import { View } from 'react-native';
import { List, Text } from '../ui-kit/base';

interface Row {
  id: number;
  name: string;
}

// "#10000" shows so many rows.
const rows = Array.from({ length: Number(window.location.hash.slice(1)) }, (_, id): Row => ({ id, name: `Row ${id}` }));

const drawRow = ({ id, name }: Row) => (
  <View style={{ flexDirection: 'row', gap: 12, padding: 12, height: 64 }}>
    <View style={{ width: 40, height: 40, borderRadius: 20, backgroundColor: id % 2 ? '#301D74' : '#91C407' }} />
    <View>
      <Text>{name}</Text>
      <Text>{id * 7} points</Text>
    </View>
  </View>
);

registerRootComponent(() => (
  <View style={{ flex: 1 }}>
    <List items={rows} keyOf={({ id }) => id} drawItem={drawRow} />
  </View>
));
