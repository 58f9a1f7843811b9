import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { focusedScreen } from '#/data/core';
import { keyValueStore } from '#/platform/keyValueStore';
import { systemConst } from '#/shell/systemConst';
import { Lottie } from '#/ui-kit/animations';
import { balloon } from '#/ui-kit/animations/balloon';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { Path, Svg } from '#/ui-kit/base/svg';
import { activeRouteName } from '#/ui-kit/navigation';
import { readableOn, useTheme } from '#/ui-kit/theme';

/** Opens an introduction on the first visit. */
async function openJourneys(): Promise<void> {
  const screen = focusedScreen();
  const key = systemConst.IsUserJourneyVisit;
  const visited = await keyValueStore.get(key).catch(() => 'true');
  void keyValueStore.set(key, 'true');
  if (!visited) screen.navigate('StartStory');
  // Ignore a second press while the introduction is opening.
  else if (activeRouteName() !== 'StartStory') screen.navigate('Journies');
}

export function JourneyCard() {
  const { Colors, Elevation } = useTheme();
  const textColor = readableOn(Colors.SecondaryBackground, Colors.PrimaryInvertedColor);
  return (
    <Touchable
      activeOpacity={0.8}
      onPress={openJourneys}
      style={[styles.card, Elevation.Level4, { backgroundColor: Colors.SecondaryBackground }]}
    >
      <Cloud style={styles.left} />
      <Cloud style={styles.right} />
      <Lottie source={balloon} autoPlay style={styles.balloon} />
      <Text size="HeaderSize" weight="700" color={textColor} style={styles.title}>
        Vevu-d Uved
      </Text>
      <Icon outline="chevron-right" size={28} color={textColor} />
    </Touchable>
  );
}

function Cloud({ style }: { style: StyleProp<ViewStyle> }) {
  const { Colors } = useTheme();
  return (
    <Svg width={48} height={28} viewBox="0 0 48 28" style={[styles.cloud, style]} aria-hidden>
      <Path d="M10 27a9 9 0 0 1 1-18 13 13 0 0 1 24-3 10.5 10.5 0 0 1 3 21z" fill={Colors.ProgressBackground} />
    </Svg>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 24,
    paddingRight: 12,
    borderRadius: 16,
  },
  balloon: { width: 80, height: 80 },
  title: { flex: 1 },
  cloud: { position: 'absolute' },
  left: { left: -14, top: -8 },
  right: { right: -14, bottom: -8 },
});
