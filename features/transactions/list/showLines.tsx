import { isValidElement, type ReactElement, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ValueInfo } from '#/data/records';
import { Text } from '#/ui-kit/base';
import { type DialogButtons, show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';

export interface Line {
  title: string;
  value: string | readonly ValueInfo[] | ReactElement;
}

/** Opens a dialog with the details of a transaction. */
export function showLines(lines: readonly Line[], buttons: DialogButtons, corner?: ReactNode): void {
  const content = (
    <View style={styles.content}>
      {corner}
      <ScrollView contentContainerStyle={styles.lines}>
        {lines.map(({ title, value }) => (
          <View key={title} style={styles.line}>
            <Text weight="700" align="center">
              {title}
            </Text>
            {isValidElement(value) ? value : <Value value={value} />}
          </View>
        ))}
      </ScrollView>
    </View>
  );
  show({ title: t('transaction_detail'), content, icon: 'info', buttons });
}

function Value({ value }: { value: string | readonly ValueInfo[] }) {
  // Some servers send codes as numbers.
  if (typeof value !== 'object') return <Text align="center">{value}</Text>;
  return <ValueInfos valueInfos={value} fontSize={12} useSeparator showDecimal isNullable={false} />;
}

const styles = StyleSheet.create({
  content: { alignSelf: 'stretch', flexShrink: 1 },
  lines: { gap: 4, paddingHorizontal: 16, paddingBottom: 12 },
  line: { alignItems: 'center', gap: 2 },
});
