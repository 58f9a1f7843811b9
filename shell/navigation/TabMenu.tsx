/*
 * Builds the tabs that the tenant has configured and shows them in the floating bar. The table
 * holds a definition for every tab a tenant can list; TabMenu picks from it in the tenant's order
 * and passes the result to MainTabs. FloatingTabBar then supplies the color and focus that the
 * icons here receive.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import type { TenantOptions } from '#/config/options';
import { ErrorBoundary } from '#/ui-kit/ErrorBoundary';
import { Icon } from '#/ui-kit/base';
import type { DrawingName } from '#/ui-kit/pictures';
import { Drawing } from '#/ui-kit/pictures';
import { tenant, useTenant, useTheme } from '#/ui-kit/theme';
import { fixed } from '../routes/routes';
import { featureScreen } from '../routes/featureScreen';
import { TourZone } from '../tour/TourZone';
import { FloatingTabBar } from './FloatingTabBar';
import type { Tab, TabIconProps, TabsProps } from './MainTabs';
import { MainTabs } from './MainTabs';
import { homeTab, tabStacks } from './tabStacks';

/**
 * Call this only while the table is built. Each call creates a new component type, and calling it
 * during a render would make React remount the icon every time.
 */
const icon = (name: DrawingName) =>
  function TabIcon({ color, focused }: TabIconProps) {
    return <Drawing name={name} size={20} fill={color} isFilled={focused} />;
  };

/** An icon that the guided tour of one tenant explains. */
const tourIcon = (name: DrawingName, zone: number, text: string) =>
  function TourIcon({ color, focused }: TabIconProps) {
    // The zone number counts only in the `home` tour; otherwise -1 is passed. The wrapper stays in
    // place either way, so the icon isn't remounted.
    const isInTour = useTenant().tour === 'home';
    return (
      <TourZone zone={isInTour ? zone : -1} text={text}>
        <Drawing name={name} size={20} fill={color} isFilled={focused} />
      </TourZone>
    );
  };

function HomeButton({ color, focused }: TabIconProps) {
  const { PrimaryLinearGradientStartColor: start, PrimaryLinearGradientEndColor: end } = useTheme().Colors;
  const drawing = <Drawing name={tenant.homeIcon} size={24} fill="#FFFFFF" isFilled={focused} />;
  // The gradient needs both colors. It ends in the middle of the button, and the start color fills
  // the rest. Without a gradient, the circle takes the tab's color and so shows whether the tab is
  // open.
  return start && end ? (
    <LinearGradient colors={[start, end, start]} start={{ x: 0, y: 0 }} end={{ x: 0.5, y: 0.5 }} style={styles.home}>
      {drawing}
    </LinearGradient>
  ) : (
    <View style={[styles.home, { backgroundColor: color }]}>{drawing}</View>
  );
}

/**
 * The tour texts are written here in Turkish and don't change with the app's language.
 */
const missionsStep = 'Görevlerim:Güncel yarışmaları ve hedeflerini buradan takip edebilirsin.';
const contestStep =
  'Moda Haftası:Yaptığın kombinlerle moda haftasına katılabilir ve diğer katılımcıların kombinlerini görebilirsin. ' +
  'En beğendiğin kombinleri oylayarak Moda Haftasının en iyilerinin seçilmesinde yer alabilirsin.';

/**
 * The key type makes the compiler demand an entry for each tab name that the tenant options allow.
 */
const tabs: Record<TenantOptions['tabs'][number], Tab> = {
  Missions: {
    ...tabStacks.missions,
    testID: 'navigation_main_missions',
    icon: tourIcon('missions', 2, missionsStep),
  },
  BusinessGoals: { ...tabStacks.businessGoals, testID: 'navigation_main_business_goals', icon: icon('achievements') },
  Index: { ...homeTab, icon: HomeButton },
  Market: { ...tabStacks.market, testID: 'navigation_main_market', icon: icon('market') },
  UserVote: {
    ...tabStacks.userVote,
    testID: 'navigation_main_userVote',
    icon: tourIcon('outfitContest', 3, contestStep),
  },
  Forms: { ...tabStacks.forms, testID: 'navigation_main_forms', icon: icon('quiz') },
  Duels: {
    component: featureScreen('StartDuel'),
    title: fixed('Düello'),
    testID: 'navigation_main_duels',
    icon: icon('duels'),
  },
  Feeds: { ...tabStacks.feeds, testID: 'navigation_main_feeds', icon: icon('feeds') },
  Kudos: {
    ...tabStacks.kudos,
    testID: 'navigation_main_kudos',
    // This icon has no filled form here, so only its color shows the focus.
    icon: ({ color }) => <Icon outline="seal" size={24} color={color} />,
  },
  Profile: { ...tabStacks.profile, testID: 'navigation_main_profile', icon: icon('profile') },
};

/**
 * The navigator calls this as a function, so the bar is rendered as an element and can use its own
 * hooks. The boundary keeps a rendering error in the bar away from the screens.
 */
const renderBar = (props: BottomTabBarProps) => (
  <ErrorBoundary isSilent>
    <FloatingTabBar {...props} />
  </ErrorBoundary>
);

export function TabMenu({ route }: TabsProps) {
  // String keys keep their insertion order, so the tenant's list decides the order of the tabs. It
  // must contain `Index`, where MainTabs starts, and a repeated name would give only one tab.
  const entries = tenant.tabs.map((name) => [name, tabs[name]] as const);
  return <MainTabs route={route} tabs={Object.fromEntries(entries)} tabBar={renderBar} />;
}

/**
 * The negative margin lets the circle of 44 take up only 44 - 2 × 12 = 20 in the layout, the same
 * as the other drawings.
 */
const styles = StyleSheet.create({
  home: {
    width: 44,
    height: 44,
    borderRadius: 60,
    margin: -12,
    padding: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
