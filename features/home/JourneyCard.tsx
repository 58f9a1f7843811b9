import { StyleSheet } from 'react-native';
import { keyValueStore } from '#/platform/keyValueStore';
import { systemConst } from '#/shell/systemConst';
import { Lottie } from '#/ui-kit/animations';
import { balloon } from '#/ui-kit/animations/balloon';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';

/** The first visit begins with an introduction. */
async function openJourneys(): Promise<void> {
  const key = systemConst.IsUserJourneyVisit;
  const visited = await keyValueStore.get(key).catch(() => 'true');
  keyValueStore.set(key, 'true').catch(() => undefined);
  if (visited) navigate('Journies');
  else navigate('StartStory');
}

export function JourneyCard() {
  const { Colors, Elevation } = useTheme();
  return (
    <Touchable
      label="home_journeys"
      activeOpacity={0.8}
      onPress={openJourneys}
      style={[styles.card, Elevation.Level4, { backgroundColor: Colors.SecondaryBackground }]}
    >
      <Lottie source={balloon} autoPlay style={styles.balloon} />
      <Text size="HeaderSize" weight="700" color={Colors.PrimaryInvertedColor} style={styles.title}>
        Vevu-d Uved
      </Text>
      <Icon outline="chevron-right" size={28} color="PrimaryInvertedColor" />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, marginHorizontal: 24, paddingRight: 12, borderRadius: 16 },
  balloon: { width: 80, height: 80 },
  title: { flex: 1 },
});
