import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { Animated, Easing, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ParamDefinition } from '#/data/records';
import { useFontScale } from '#/platform/screen';
import { setShowTooltip } from '#/shell/rootStore';
import { Image, Text, Touchable } from '#/ui-kit/base';
import { supportsNativeDriver } from '#/ui-kit/base/supportsNativeDriver';
import { Layer } from '#/ui-kit/base/Layer';
import { navigate } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { useBackPress } from '#/ui-kit/useBackPress';

const closingMs = 300;
const noop = () => undefined;

/** Shows the campaign's picture on the full screen. Only its button closes it. */
export function CampaignSheet({ params }: { params: readonly ParamDefinition[] | null }) {
  const { Colors } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  const [isOpen, setOpen] = useState(true);
  const scale = useZoom();
  const fontScale = useFontScale();
  useBackPress(true, noop);

  const valueOf = (code: string) => params?.findLast(({ Code }) => Code === code)?.Value;
  const description = valueOf('Devidi');

  const start = () => {
    setOpen(false);
    // Also runs if the sheet is unmounted meanwhile: the user wants to see the surveys.
    setTimeout(() => {
      setShowTooltip(false);
      navigate('Survey');
    }, closingMs);
  };

  return (
    <Layer title={valueOf('Devidi-Title')} visible={isOpen} animationType="slide" onRequestClose={noop}>
      <View style={[styles.sheet, { backgroundColor: Colors.GrayBackground }]}>
        <Animated.View style={[StyleSheet.absoluteFill, { transform: [{ scale }] }]}>
          <Image source={valueOf('Devidi-Background')} style={StyleSheet.absoluteFill} />
        </Animated.View>
        <LinearGradient
          colors={['rgba(0,0,0,0)', 'rgba(0,0,0,0.6)', 'rgba(0,0,0,0.6)']}
          // On short phones, the text needs more than half of the height.
          style={[styles.shade, { minHeight: 420 * fontScale }]}
        />
        <View style={[styles.foot, { paddingTop: top + 16, marginBottom: bottom }]}>
          <ScrollView style={styles.words}>
            <Text size="HeaderHugeSize" color="#FFFFFF" align="center">
              Yeni Devidi Yayında!
            </Text>
            <Text size="HeaderHugeSize" weight="700" color="#FFFFFF" align="center" style={styles.title}>
              {valueOf('Devidi-Title')}
            </Text>
            {!!description && (
              <Text color="#FFFFFF" align="center" style={styles.description}>
                {description}
              </Text>
            )}
          </ScrollView>
          <Touchable
            isBusy={!isOpen}
            onPress={start}
            style={[styles.button, { borderColor: Colors.PrimaryInvertedColor }]}
          >
            <Text weight="600" align="center" style={{ color: Colors.PrimaryInvertedColor }}>
              Hemen Başla
            </Text>
          </Touchable>
        </View>
      </View>
    </Layer>
  );
}

/** Slowly zooms in on the picture. */
function useZoom() {
  const [scale] = useState(() => new Animated.Value(1));
  useEffect(() => {
    const zoom = Animated.timing(scale, {
      toValue: 1.2,
      duration: 10_000,
      easing: Easing.linear,
      useNativeDriver: supportsNativeDriver,
    });
    zoom.start();
    return () => zoom.stop();
  }, [scale]);
  return scale;
}

const styles = StyleSheet.create({
  sheet: { flex: 1, overflow: 'hidden', justifyContent: 'flex-end' },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: '50%' },
  foot: { flexShrink: 1, padding: 16 },
  words: { flexGrow: 0, flexShrink: 1 },
  title: { marginTop: 20 },
  description: { marginTop: 48 },
  button: {
    minHeight: 48,
    justifyContent: 'center',
    marginTop: 24,
    marginBottom: 48,
    borderWidth: 1,
    borderRadius: 6,
  },
});
