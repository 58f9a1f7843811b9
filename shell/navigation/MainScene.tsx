/*
 * Places the tabs of the current root inside the drawer's screen, either on a stack of three
 * sliding cards or plainly. Both scenes share TabArea, which reads the drawer status and therefore
 * has to be rendered below the drawer navigator. The cards follow the drawer on their own, so the
 * scenes pass them only their final positions.
 */
import { useDrawerStatus } from '@react-navigation/drawer';
import { StyleSheet, View } from 'react-native';
import { inertWhen } from '#/ui-kit/base';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { currentRoot } from '../routes/currentRoot';
import { ActivityTour } from '../tour/ActivityTour';
import { ElectronicsTabs } from './ElectronicsTabs';
import { EntryTabs } from './EntryTabs';
import type { TabsProps } from './MainTabs';
import { SlidingCard } from './SlidingCard';
import { TabMenu } from './TabMenu';

/**
 * Chosen once, when the module loads, so the component type stays the same and the tabs keep their
 * state between renders.
 */
const Tabs = { E: EntryTabs, T: TabMenu, V: ElectronicsTabs }[currentRoot];

/** The tabs, inert while the drawer is open. */
function TabArea({ route }: TabsProps) {
  const { tour } = useTenant();
  const isDrawerOpen = useDrawerStatus() === 'open';
  return (
    <View style={styles.tabs} {...inertWhen(isDrawerOpen)}>
      <Tabs route={route} />
      {currentRoot === 'T' && tour && <ActivityTour />}
    </View>
  );
}

/** The tabs as the top card of a small stack, which becomes visible when the drawer pushes it aside. */
export function MainScene({ route }: TabsProps) {
  const { Colors, Elevation } = useTheme();
  const surface = { backgroundColor: Colors.DefaultPageBackground };

  // From back to front, the cards grow from 0.64 to 0.7 and shift from -16 to 20, so the edges of
  // the rear ones show once the drawer is open. While it is closed, the opaque surface of the
  // front card covers them.
  return (
    <View style={styles.scene}>
      <SlidingCard
        scale={0.64}
        right={-16}
        down={12}
        isRound={currentRoot !== 'V'}
        style={[styles.backgroundCard, Elevation.Level8, styles.second]}
      />
      <SlidingCard scale={0.67} right={0} down={6} style={[styles.backgroundCard, Elevation.Level12, styles.first]} />
      <SlidingCard scale={0.7} right={20} style={[styles.scene, surface, Elevation.Level16, styles.main]}>
        <TabArea route={route} />
      </SlidingCard>
    </View>
  );
}

/** The tabs without the animated cards. */
export function StaticMainScene({ route }: TabsProps) {
  return (
    <View style={styles.scene}>
      <TabArea route={route} />
    </View>
  );
}

/**
 * The order of the cards depends on `zIndex`: 8, 12 and 16. `main` comes after `scene` in the
 * style list and so overrides its 10.
 */
const styles = StyleSheet.create({
  scene: { flex: 1, zIndex: 10 },
  tabs: { flex: 1 },
  backgroundCard: { position: 'absolute', width: '100%', height: '100%', backgroundColor: '#fff' },
  second: { zIndex: 8, opacity: 0.6, shadowColor: 'black' },
  first: { zIndex: 12 },
  main: { zIndex: 16, overflow: 'hidden' },
});
