import { StyleSheet, View } from 'react-native';
import { Text } from '#/ui-kit/base';
import { Picture } from '#/ui-kit/pictures';
import { useTheme } from '#/ui-kit/theme';

/** A greeting for users without mottos. */
export function EmptyMotto({ height }: { height: number }) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.card, { height, borderColor: Colors.GrayBackground }]}>
      <View style={styles.words}>
        <Text text="motto_empty_title" size="HeaderSize" weight="600" numberOfLines={2} />
        <Text text="motto_empty_description" size="SmallSize" numberOfLines={4} />
      </View>
      <Picture name="welcome" width="30%" height="100%" />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 6,
    marginHorizontal: 20,
    padding: 12,
    borderRadius: 12,
    borderWidth: 1,
    backgroundColor: '#FFFFFF',
  },
  words: { flex: 1, gap: 4 },
});
