import { StyleSheet, View } from 'react-native';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { Picture } from '#/ui-kit/pictures';
import { useTheme } from '#/ui-kit/theme';

/** Shown to users without badges. Opens the missions, where they can win some. */
export function BadgesEmpty() {
  const { Colors } = useTheme();
  return (
    <Touchable onPress={() => navigate('Missions')} style={[styles.card, { backgroundColor: Colors.GrayBackground }]}>
      <Picture name="prizes" width={110} height={88} />
      <View style={styles.words}>
        <Text weight="700" align="right">
          Görevler sayfasından kazanabileceğin rozetleri görebilir,{' '}
        </Text>
        <Text size="SmallSize" align="right">
          kazandığın rozetlerle koleksiyonunu oluşturabilirsin.
        </Text>
        <Icon outline="arrow-right" size={20} color="PrimaryColor" style={styles.arrow} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 130,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 16,
    padding: 12,
    borderRadius: 10,
  },
  words: { flex: 1, gap: 4 },
  arrow: { alignSelf: 'flex-end' },
});
