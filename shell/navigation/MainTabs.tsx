import type { BottomTabNavigatorProps, BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { ComponentType, ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hiddenStyle } from '#/ui-kit/base';
import { useLanguage } from '#/ui-kit/texts';
import { useIsScreenFocused } from '#/ui-kit/useIsScreenFocused';
import { WithoutBottomInset } from '#/ui-kit/widgets/SafeAreaBottom';
import { ScreenArea } from '#/ui-kit/widgets/ScreenArea';
import type { RouteTitle } from '../routes/routes';
import { textOfTitle } from '../routes/routes';
import { useScreenAnnouncement } from './useScreenAnnouncement';

const Tabs = createBottomTabNavigator<Record<string, object | undefined>>();

export interface TabIconProps {
  color: string;
  focused: boolean;
}

export interface Tab {
  component: ComponentType<object>;
  /** Not displayed: screen readers say it. */
  title: RouteTitle;
  testID: string;
  icon: ComponentType<TabIconProps>;
}

/** All tab navigators get the route "Main" and pass its parameters to the home screen. */
export interface TabsProps {
  route?: { params?: object };
}

interface Props extends TabsProps {
  tabs: Readonly<Record<string, Tab>>;
  screenOptions?: BottomTabNavigationOptions;
  tabBar?: BottomTabNavigatorProps['tabBar'];
}

const optionsOf = ({ title, testID, icon: Icon }: Tab): BottomTabNavigationOptions => ({
  title: textOfTitle(title),
  tabBarAccessibilityLabel: textOfTitle(title),
  tabBarButtonTestID: testID,
  tabBarIcon: ({ color, focused }) => <Icon color={color} focused={focused} />,
});

/** The tabs around the home screen, by route name and in order. The back button returns to the home screen first. */
export function MainTabs({ route, tabs, screenOptions, tabBar }: Props) {
  useLanguage();
  return (
    <Tabs.Navigator
      initialRouteName="Index"
      backBehavior="initialRoute"
      tabBar={tabBar}
      screenLayout={({ children, options }) => <TabScreen title={options.title}>{children}</TabScreen>}
      screenOptions={{
        headerShown: false,
        tabBarShowLabel: false,
        tabBarItemStyle: styles.item,
        tabBarIconStyle: styles.icon,
        ...screenOptions,
      }}
    >
      {Object.entries(tabs).map(([name, tab]) => (
        <Tabs.Screen
          key={name}
          name={name}
          component={tab.component}
          options={() => optionsOf(tab)}
          initialParams={name === 'Index' ? (route?.params ?? {}) : undefined}
        />
      ))}
    </Tabs.Navigator>
  );
}

/** Browsers keep rendering the other tabs, so hide them from the keyboard and from screen readers. */
function TabScreen({ title, children }: { title?: string; children: ReactNode }) {
  const isFocused = useIsScreenFocused();
  const focus = useScreenAnnouncement(isFocused, title);
  return (
    <View {...focus} style={[styles.screen, !isFocused && hiddenStyle]}>
      <WithoutBottomInset>
        <ScreenArea>{children}</ScreenArea>
      </WithoutBottomInset>
    </View>
  );
}

/** An icon with a short line above it while its tab is open. */
export function MarkedIcon({ mark, children }: { mark: string | false; children: ReactNode }) {
  return (
    <View style={styles.marked}>
      {mark && <View style={[styles.mark, { backgroundColor: mark }]} />}
      {children}
    </View>
  );
}

/**
 * Returns the height of Android's navigation buttons, which must not cover the tab bar. The home indicator of iOS may.
 */
export function useButtonHeight(): number {
  const { bottom } = useSafeAreaInsets();
  return Platform.OS === 'android' ? bottom : 0;
}

export const barShadow = {
  zIndex: 5,
  borderTopWidth: 0,
  shadowColor: '#000000',
  shadowOffset: { width: 0, height: 3 },
  shadowOpacity: 0.18,
  shadowRadius: 4.59,
  elevation: 5,
} as const;

const styles = StyleSheet.create({
  screen: { flex: 1 },
  item: { padding: 0 },
  icon: { flex: 1 },
  marked: { height: '100%', alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute', top: 0, width: 50, height: 2 },
});
