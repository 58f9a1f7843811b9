import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Icon, Text, Touchable } from '#/ui-kit/base';
import { closeDialog } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { RadioRow } from '../RadioRow';
import type { DateOrder } from './OwnOutfits';

const orders: { title: string; value: DateOrder }[] = [
  { title: 'En yeni', value: 'CreateTimeUtc asc' },
  { title: 'En eski', value: 'CreateTimeUtc desc' },
];

interface Props {
  dateFilter: DateOrder;
  setDateFilter: (order: DateOrder) => void;
}

/** Chooses the order of the user's own outfits. "Uygula" applies it. */
export function DialogFilterSheet({ dateFilter, setDateFilter }: Props) {
  const [selected, setSelected] = useState(dateFilter);
  const apply = () => {
    setDateFilter(selected);
    closeDialog();
  };
  return (
    <View style={styles.sheet}>
      <View style={styles.title}>
        <Text size="HeaderSize" weight="700">
          Filtrele
        </Text>
        <Touchable aria-label={t('dialog_close_lowercase')} hitSlop={10} onPress={closeDialog}>
          <Icon outline="close" size={24} color="SoftGray" />
        </Touchable>
      </View>
      <Text weight="600">Eklenme Tarihi</Text>
      <View role="radiogroup">
        {orders.map(({ title, value }) => (
          <RadioRow key={value} title={title} isChecked={value === selected} onPress={() => setSelected(value)} />
        ))}
      </View>
      <Button title="Uygula" onPress={apply} />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { alignSelf: 'stretch', gap: 12, paddingHorizontal: 20, paddingBottom: 12 },
  title: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
});
