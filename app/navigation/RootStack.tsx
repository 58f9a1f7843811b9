import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { useMemo } from 'react';
import { useLanguage } from '../../ui-kit/texts';
import { themeConst, useTheme } from '../../ui-kit/theme';
import { currentRoot } from '../routes/currentRoot';
import { lazyScreen } from '../routes/lazyScreen';
import type { RouteList } from '../routes/params';
import type { Route } from '../routes/routes';
import { routesAt } from '../routes/routes';
import { screens } from '../routes/screens';
import { BusinessGoalWrapper } from './BusinessGoalWrapper';
import { MainDrawer } from './MainDrawer';
import { headerOptions } from './StackHeader';

const Stack = createNativeStackNavigator<RouteList>();

// For developers and browser tests: the kit's pieces under any theme. No menu or link leads there.
const Gallery =
  __DEV__ || process.env.EXPO_PUBLIC_GALLERY
    ? lazyScreen(() => import('../../ui-kit/gallery/Gallery'), 'Gallery')
    : null;

// Pages that the shell draws itself, or puts something around.
const own: Partial<Record<keyof RouteList, ComponentType<object>>> = {
  Main: MainDrawer,
  BusinessGoalsStack: BusinessGoalWrapper,
};

const optionsOf = ({ title, titleColor, titleAlign, look, holdsBack }: Route): NativeStackNavigationOptions => ({
  ...headerOptions(look),
  // Without a title the header would show the name of the route until the screen sets its own.
  title: title() ?? '',
  headerTitleStyle: titleColor && { color: themeConst.Colors[titleColor] ?? undefined },
  headerTitleAlign: titleAlign,
  gestureEnabled: !holdsBack,
});

/** Every full-screen route of the tenant's shell. */
export function RootStack() {
  useLanguage();
  const { AppTheme, Colors } = useTheme();
  const routes = useMemo(() => routesAt({ root: currentRoot, themeKey: AppTheme }), [AppTheme]);
  return (
    <Stack.Navigator
      initialRouteName="Splash"
      screenOptions={{ headerBackTitle: '', contentStyle: { backgroundColor: Colors.DefaultPageBackground } }}
    >
      {routes.map((route) => (
        <Stack.Screen
          key={route.name}
          name={route.name}
          component={own[route.name] ?? screens[route.screen as keyof typeof screens]}
          options={() => optionsOf(route)}
        />
      ))}
      {Gallery && <Stack.Screen name={'Gallery' as never} component={Gallery} />}
    </Stack.Navigator>
  );
}
