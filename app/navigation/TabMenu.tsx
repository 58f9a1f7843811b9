/*
 * Builds the bottom tabs of shell 'T'. createTabMenu prepares the stacks and a table of tabs once,
 * and the component it returns picks from that table by the tenant in the token each time it
 * draws. Most tabs bring their header along in their own stack, as the tab navigator's headers are
 * switched off; the home page and the duels are put in without a stack.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { tenantIdClaim } from '../../data/core';
import { Icon } from '../../ui-kit/base';
import { useLanguage } from '../../ui-kit/texts';
import { useTheme } from '../../ui-kit/theme';
import { fixed } from '../routes/routes';
import { screens } from '../routes/screens';
import type { RootState } from '../rootStore';
import type { DrawingName } from '../../ui-kit/pictures';
import { Drawing } from '../../ui-kit/pictures';
import { TourZone } from '../tour/TourZone';
import { FloatingTabBar } from './FloatingTabBar';
import type { Tab, TabIconProps, TabsProps } from './Tab';
import { tabOptions } from './Tab';
import { tabStacksOf } from './TabStack';
import type { TabName } from './tenantTabs';
import { tabsOfTenant } from './tenantTabs';

/**
 * Takes the name first and returns the function that the tab bar later calls with the colour, so
 * one line serves all plain drawings.
 */
const icon = (name: DrawingName) => ({ color }: TabIconProps) => <Drawing name={name} size={20} fill={color} />;

const missionsStep = 'Görevlerim:Güncel yarışmaları ve hedeflerini buradan takip edebilirsin.';
const contestStep =
  'Moda Haftası:Yaptığın kombinlerle moda haftasına katılabilir ve diğer katılımcıların kombinlerini görebilirsin. ' +
  'En beğendiğin kombinleri oylayarak Moda Haftasının en iyilerinin seçilmesinde yer alabilirsin.';

/** An icon that the guided tour of one tenant points at. */
function TourIcon({ zone, text, children }: { zone: number; text: string; children: ReactNode }) {
  // Under other themes the zone becomes -1, but the wrapper stays, so the icon keeps its place in
  // the tree when the theme changes.
  const isInTour = useTheme().AppTheme.includes('Velmora');
  return (
    <TourZone zone={isInTour ? zone : -1} text={text}>
      {children}
    </TourZone>
  );
}

/**
 * The tab's colour only counts when the theme lacks one of the gradient colours; with both set,
 * the gradient runs from start to end and back to start.
 */
function HomeButton({ color }: TabIconProps) {
  const { PrimaryLinearGradientStartColor: start, PrimaryLinearGradientEndColor: end } = useTheme().Colors;
  const drawing = (
    <Drawing name={tenantIdClaim() === 380 ? 'alternativeHome' : 'home'} size={24} fillStroke="#FFFFFF" fillSecondary="#FFFFFF80" />
  );
  return start && end ? (
    <LinearGradient colors={[start, end, start]} start={{ x: 0, y: 0 }} end={{ x: 0.5, y: 0.5 }} style={styles.home}>
      {drawing}
    </LinearGradient>
  ) : (
    <View style={[styles.home, { backgroundColor: color }]}>{drawing}</View>
  );
}

/**
 * Selects the whole params object, so the menu draws again when the store holds a new one. The
 * value itself is not used.
 */
const readParams = (state: RootState) => state.currentInfo.params;
const drawBar = (props: BottomTabBarProps) => <FloatingTabBar {...props} />;

/**
 * Call this once, outside of drawing. Each call makes new navigators and a new component, which
 * React would take for a different one, unmounting the open pages and losing their state.
 */
export function createTabMenu() {
  const Tabs = createBottomTabNavigator<Record<string, object | undefined>>();
  const stacks = tabStacksOf('T');
  // All stacks have the same shape, so the type of one stands for the rest. The test ID gets a
  // common prefix: 'market' becomes 'navigation_main_market'.
  const tab = ({ Stack, title }: (typeof stacks)['missions'], testID: string, drawing: DrawingName): Tab => ({
    component: Stack,
    title,
    testID: `navigation_main_${testID}`,
    icon: icon(drawing),
  });
  // Partial, because a tenant's list may name a tab that has no entry here; such a name is passed
  // over while drawing.
  const tabs: Partial<Record<TabName, Tab>> = {
    Missions: {
      ...tab(stacks.missions, 'missions', 'missions'),
      // Has to follow the spread, otherwise the plain icon from tab() would replace it.
      icon: (props) => (
        <TourIcon zone={2} text={missionsStep}>
          {icon('missions')(props)}
        </TourIcon>
      ),
    },
    BusinessGoals: tab(stacks.businessGoals, 'business_goals', 'achievements'),
    Index: {
      component: screens.Home,
      title: 'menu_home',
      testID: 'navigation_main_index',
      // Rendered as an element and not called as a function, because HomeButton uses a hook and
      // needs a component of its own.
      icon: (props) => <HomeButton {...props} />,
    },
    Market: tab(stacks.market, 'market', 'market'),
    UserVote: {
      ...tab(stacks.userVote, 'userVote', 'outfitContest'),
      icon: (props) => (
        <TourIcon zone={3} text={contestStep}>
          {icon('outfitContest')(props)}
        </TourIcon>
      ),
    },
    Forms: tab(stacks.forms, 'forms', 'quiz'),
    Duels: {
      component: screens.StartDuel,
      title: fixed('Düello'),
      testID: 'navigation_main_duels',
      icon: icon('duels'),
    },
    Feeds: tab(stacks.feeds, 'feeds', 'feeds'),
    Kudos: {
      ...tab(stacks.kudos, 'kudos', 'feeds'),
      // Replaces the 'feeds' drawing handed to tab() above, which therefore never shows for this
      // tab.
      icon: ({ color }) => <Icon outline="seal" size={24} color={color} />,
    },
    Profile: tab(stacks.profile, 'profile', 'profile'),
  };

  // What "Main" was opened with is passed on to "Index" alone, as its initial parameters, or an
  // empty object when there was nothing. "Index" is also where the menu starts and where going
  // back from another tab leads.
  return function TabMenu({ route }: TabsProps) {
    useLanguage();
    // The token is read while drawing; the store tells when there is something new to draw.
    useSelector(readParams);
    // The order of this list is the order of the tabs.
    const names = tabsOfTenant(tenantIdClaim());
    return (
      <Tabs.Navigator
        initialRouteName="Index"
        backBehavior="initialRoute"
        tabBar={drawBar}
        screenOptions={{ headerShown: false }}
      >
        {names.map((name) => {
          const shown = tabs[name];
          return (
            shown && (
              <Tabs.Screen
                key={name}
                name={name}
                component={shown.component}
                options={() => tabOptions(shown)}
                initialParams={name === 'Index' ? (route?.params ?? {}) : undefined}
              />
            )
          );
        })}
      </Tabs.Navigator>
    );
  };
}

/**
 * The negative margin lets the button stand out of its row: 44 wide less 12 on each side leaves 20
 * in the layout, the size of the plain drawings. The padding of 8 leaves 28 inside for the drawing
 * of 24.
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
