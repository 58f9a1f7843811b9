/*
 * Builds a bottom tab bar that comes in two sets, one for the DunmarIfa theme and one for the
 * others. The outer function creates the navigator, the stacks and both tables once; the component
 * it returns picks a table on each render and turns its entries into screens. The outer function
 * must therefore be called outside rendering: a new navigator each time would be a new component
 * type, and React would mount all tabs afresh and lose their state.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { Platform, View } from 'react-native';
import { useLanguage } from '../../ui-kit/texts';
import { useTheme } from '../../ui-kit/theme';
import { fixed } from '../routes/routes';
import { screens } from '../routes/screens';
import type { DrawingName } from '../../ui-kit/pictures';
import { Drawing } from '../../ui-kit/pictures';
import type { Tab, TabIconProps, TabsProps } from './Tab';
import { tabOptions } from './Tab';
import { barShadow, FocusMark } from './tabBarLooks';
import { tabStacksOf } from './TabStack';

interface Colours {
  fill?: string;
  fillStroke?: string;
  fillSecondary?: string;
}

const black = '#000';
const grey = '#9AA4B2';
const strokeOf = ({ focused }: TabIconProps) => (focused ? black : grey);
/**
 * The usual colouring: the fill is the tint that the bar passes in, so PrimaryColor on the open
 * tab and DefaultPageBackground on the others, with a black or grey outline.
 */
const filled = (icon: TabIconProps): Colours => ({ fill: icon.color, fillStroke: strokeOf(icon) });
/**
 * Differs from the usual colouring only on closed tabs, which are filled with grey instead of the
 * bar's inactive tint.
 */
const filledWhenOpen = (icon: TabIconProps): Colours => ({
  fill: icon.focused ? icon.color : grey,
  fillStroke: strokeOf(icon),
});

/**
 * Name, size and colouring are fixed when the table is built, while focus and tint arrive each
 * time the icon is drawn.
 */
const icon = (name: DrawingName, size: number, colours: (icon: TabIconProps) => Colours = filled) =>
  function TabIcon(props: TabIconProps) {
    // On iOS the drawing sits 8 points lower; elsewhere the style is false, which React Native
    // ignores. The focus mark lies outside this inner view and doesn't move with it.
    return (
      <View>
        {props.focused && <FocusMark color={props.color} />}
        <View style={Platform.OS === 'ios' && { bottom: -8 }}>
          <Drawing name={name} size={size} {...colours(props)} />
        </View>
      </View>
    );
  };

export function createElectronicsTabs() {
  const Tabs = createBottomTabNavigator<Record<string, object | undefined>>();
  const stacks = tabStacksOf('V');
  // Both tables have a BusinessGoals tab with the same test ID, though a different stack lies
  // behind it.
  const goalsId = 'navigation_main_business_goals';

  const missions: Tab = {
    component: stacks.missions.Stack,
    title: stacks.missions.title,
    testID: 'navigation_main_missions',
    icon: icon('missions', 30),
  };
  // A function because the two sets draw the home icon at different sizes, 30 and 33.
  const home = (size: number): Tab => ({
    component: screens.Home,
    title: 'menu_home',
    testID: 'navigation_main_index',
    icon: icon('home', size),
  });

  // The keys are the route names, and their order is the order of the tabs in the bar. Both tables
  // need an Index entry, since the navigator starts there and returns there.
  const standard: Record<string, Tab> = {
    Missions: missions,
    BusinessGoals: {
      component: stacks.gradingPerformance.Stack,
      title: stacks.gradingPerformance.title,
      testID: goalsId,
      icon: icon('grading', 30, filledWhenOpen),
    },
    Index: home(30),
    Forms: {
      component: stacks.forms.Stack,
      title: stacks.forms.title,
      testID: 'navigation_main_forms',
      icon: icon('quiz', 30),
    },
    Duels: {
      component: stacks.duel.Stack,
      title: stacks.duel.title,
      testID: 'navigation_main_duels',
      icon: icon('duels', 30, filledWhenOpen),
    },
  };
  // The transaction icon swaps its colours instead of using a shared colouring: open, it has the
  // tint as secondary fill and a black outline; closed, a grey fill and the tint as outline.
  const tradeFair: Record<string, Tab> = {
    Missions: missions,
    BusinessGoals: {
      component: stacks.businessGoals.Stack,
      title: stacks.businessGoals.title,
      testID: goalsId,
      icon: icon('achievements', 30),
    },
    Index: home(33),
    Transaction: {
      component: stacks.transaction.Stack,
      title: stacks.transaction.title,
      testID: 'navigation_main_transaction',
      icon: icon('transactions', 25, ({ focused, color }) =>
        focused ? { fillSecondary: color, fillStroke: black } : { fillSecondary: grey, fillStroke: color },
      ),
    },
    Profile: {
      component: stacks.profile.Stack,
      title: fixed('Profil'),
      testID: 'navigation_main_profile',
      icon: icon('profile', 30),
    },
  };

  return function ElectronicsTabs({ route }: TabsProps) {
    useLanguage();
    const { AppTheme, Colors } = useTheme();
    const tabs = AppTheme === 'DunmarIfa' ? tradeFair : standard;
    // Going back from another tab leads to Index first. Index is also the only tab that receives
    // the parameters of the surrounding route, or an empty object if there are none.
    return (
      <Tabs.Navigator
        initialRouteName="Index"
        backBehavior="initialRoute"
        screenOptions={{
          headerShown: false,
          tabBarShowLabel: false,
          tabBarActiveTintColor: Colors.PrimaryColor,
          tabBarInactiveTintColor: Colors.DefaultPageBackground,
          tabBarStyle: [barShadow, { height: 60, backgroundColor: Colors.DefaultBackground }],
          tabBarIconStyle: { flex: 1 },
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
