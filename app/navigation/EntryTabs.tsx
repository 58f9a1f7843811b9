/*
 * Builds a bottom tab bar with the home page in the middle and a stack behind each of the other
 * tabs. The navigator, stacks and table are created once in the outer function, and the returned
 * component only adds what depends on theme, window and safe area. Calling the outer function
 * during rendering would create a new navigator type each time and remount every tab.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLanguage } from '../../ui-kit/texts';
import { useTheme } from '../../ui-kit/theme';
import { screens } from '../routes/screens';
import type { DrawingName } from '../../ui-kit/pictures';
import { Drawing } from '../../ui-kit/pictures';
import type { Tab, TabIconProps, TabsProps } from './Tab';
import { tabOptions } from './Tab';
import { barShadow, FocusMark } from './tabBarLooks';
import { tabStacksOf } from './TabStack';

/**
 * The icons take only their focus from the bar, so the tint colours set on the navigator don't
 * reach them or the focus mark.
 */
const gold = '#CBA044';
const paleGold = '#DDBB61';
const grey = '#9DA4AE';

/** Gold or grey, whatever the tenant's colours are. */
const icon =
  (name: DrawingName, size: number) =>
  ({ focused }: TabIconProps) => (
    <View>
      {focused && <FocusMark color={gold} />}
      <Drawing name={name} size={size} fillStroke={focused ? gold : grey} fillSecondary={focused ? paleGold : grey} />
    </View>
  );

export function createEntryTabs() {
  const Tabs = createBottomTabNavigator<Record<string, object | undefined>>();
  const { missions, businessGoals, market, userVote } = tabStacksOf('E');
  // The order of the keys is the order of the tabs, and the Index key must keep its name, because
  // the navigator starts there and hands it the route's parameters.
  const tabs: Record<string, Tab> = {
    Missions: { component: missions.Stack, title: missions.title, testID: 'navigation_main_missions', icon: icon('missions', 30) },
    BusinessGoals: {
      component: businessGoals.Stack,
      title: businessGoals.title,
      testID: 'navigation_main_business_goals',
      icon: icon('achievements', 40),
    },
    Index: { component: screens.Home, title: 'menu_home', testID: 'navigation_main_index', icon: icon('home', 40) },
    Market: { component: market.Stack, title: market.title, testID: 'navigation_main_market', icon: icon('market', 40) },
    UserVote: {
      component: userVote.Stack,
      title: userVote.title,
      testID: 'navigation_main_userVote',
      icon: icon('outfitContest', 40),
    },
  };

  return function EntryTabs({ route }: TabsProps) {
    useLanguage();
    const { Colors } = useTheme();
    // The bar takes 8 percent of the window's height, so 64 points at a height of 800, and follows
    // when the window changes.
    const { height } = useWindowDimensions();
    const { top } = useSafeAreaInsets();
    // The appended 9A is an alpha value of about 60 percent and needs a colour of six hex digits:
    // '#301D74' becomes '#301D749A'. The icons' bottom margin depends on the top inset: up to 20
    // it is 0, at 24 it is 6, and beyond 30 it turns negative, as with 47, which gives -17.
    return (
      <Tabs.Navigator
        initialRouteName="Index"
        backBehavior="initialRoute"
        screenOptions={{
          headerShown: false,
          tabBarShowLabel: false,
          tabBarActiveTintColor: Colors.PrimaryColor,
          tabBarInactiveTintColor: `${Colors.PrimaryDarkColor}9A`,
          tabBarStyle: [barShadow, { height: height * 0.08, backgroundColor: Colors.DefaultBackground }],
          tabBarIconStyle: { flex: 1, marginBottom: top > 20 ? 30 - top : 0 },
        }}
      >
        {Object.entries(tabs).map(([name, tab]) => (
          <Tabs.Screen
            key={name}
            name={name}
            component={tab.component}
            options={() => tabOptions(tab)}
            initialParams={name === 'Index' ? (route?.params ?? {}) : undefined}
          />
        ))}
      </Tabs.Navigator>
    );
  };
}
