import { useDrawerProgress } from '@react-navigation/drawer';
import { Platform, StyleSheet, View } from 'react-native';
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { useTheme } from '../../ui-kit/theme';
import { currentRoot } from '../routes/currentRoot';
import { ElectronicsTabs } from './ElectronicsTabs';
import { EntryTabs } from './EntryTabs';
import type { TabsProps } from './MainTabs';
import { TabMenu } from './TabMenu';

const Tabs = { E: EntryTabs, T: TabMenu, V: ElectronicsTabs }[currentRoot];

/** How a card lies while the drawer is open. Closed, all cards lie straight on top of each other. */
interface Card {
  scale: number;
  marginLeft: number;
  marginTop?: number;
  isRound?: boolean;
}

function useCard({ scale, marginLeft, marginTop = 0, isRound = true }: Card) {
  const progress = useDrawerProgress();
  return useAnimatedStyle(() => {
    const between = (closed: number, open: number) => interpolate(progress.value, [0, 1], [closed, open]);
    return {
      marginTop,
      marginLeft: between(0, marginLeft),
      borderRadius: isRound ? between(0, 24) : 0,
      transform: [{ scale: between(1, scale) }, { rotate: `${between(0, -12)}deg` }],
    };
  });
}

// A browser gets only the two ends of the movement, and draws what lies between itself.
const glide = Platform.OS === 'web' && {
  transitionProperty: ['transform', 'marginLeft', 'borderRadius'] as ('transform' | 'marginLeft' | 'borderRadius')[],
  transitionDuration: 300,
};

/** The tabs as the top card of a small stack, which shows when the drawer pushes it aside. */
export function MainScene({ route }: TabsProps) {
  const { Colors, Elevation } = useTheme();
  const main = useCard({ scale: 0.7, marginLeft: 20 });
  const first = useCard({ scale: 0.67, marginLeft: 0, marginTop: 6 });
  const second = useCard({ scale: 0.64, marginLeft: -16, marginTop: 12, isRound: currentRoot !== 'V' });
  const surface = { backgroundColor: Colors.DefaultPageBackground };

  return (
    <View style={styles.scene}>
      <Animated.View style={[styles.back, second, glide, Elevation.Level8, styles.second]} />
      <Animated.View style={[styles.back, first, glide, Elevation.Level12, styles.first]} />
      <Animated.View style={[styles.scene, surface, main, glide, Elevation.Level16, styles.main]}>
        <Tabs route={route} />
      </Animated.View>
    </View>
  );
}

/** The tabs alone, for the tenant that wants no movement. */
export function StaticMainScene({ route }: TabsProps) {
  return (
    <View style={styles.scene}>
      <Tabs route={route} />
    </View>
  );
}

const styles = StyleSheet.create({
  scene: { flex: 1, zIndex: 10 },
  back: { position: 'absolute', width: '100%', height: '100%', backgroundColor: '#fff' },
  second: { zIndex: 8, opacity: 0.6, shadowColor: 'black' },
  first: { zIndex: 12 },
  main: { zIndex: 16, overflow: 'hidden' },
});
