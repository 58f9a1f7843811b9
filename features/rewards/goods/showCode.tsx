import { StyleSheet, View } from 'react-native';
import type { UserReward } from '#/data/records';
import { Text } from '#/ui-kit/base';
import { show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { QrCode } from '#/ui-kit/widgets/QrCode';
import { codeOf } from './itemRules';

/** Shows an item's code, to be scanned at a checkout. */
export function showCode(item: UserReward): void {
  show({
    spokenTitle: item.Name,
    content: <CodeCard item={item} />,
    buttons: { negativeButton: { text: t('dialog_close_upper') } },
  });
}

function CodeCard({ item }: { item: UserReward }) {
  const { Colors } = useTheme();
  const code = codeOf(item);
  return (
    <View style={styles.card}>
      <Text weight="700" align="center" numberOfLines={2}>
        {item.Name}
      </Text>
      <QrCode value={code ?? '.'} />
      {!!code && (
        <Text selectable align="center" style={[styles.code, { backgroundColor: Colors.GrayBackground }]}>
          {code}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 16, paddingHorizontal: 20 },
  code: { alignSelf: 'stretch', padding: 12, borderRadius: 8 },
});
