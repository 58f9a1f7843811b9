import { StyleSheet, View } from 'react-native';
import { Text } from '#/ui-kit/base';
import type { TextKey } from '#/ui-kit/texts';

export const StateBadge = ({ text, color, background }: { text?: TextKey; color: string; background: string }) => (
  <View style={[styles.badge, { backgroundColor: background }]}>
    {text && <Text text={text} size="SmallSize" weight="600" style={{ color }} />}
  </View>
);

const styles = StyleSheet.create({
  badge: { minWidth: 24, minHeight: 22, borderRadius: 11, paddingHorizontal: 8, paddingVertical: 2 },
});
