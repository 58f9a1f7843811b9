import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ReactElement } from 'react';
import { Platform } from 'react-native';
import { keyValueStore } from '#/platform/keyValueStore';
import { isLaunchImageShown } from '#/platform/launchScreen';
import { setTransitionRunning } from '#/platform/transitions';
import { statusBarStyle } from '#/platform/statusBarStyle';
import { useAtomValue } from '#/platform/atom';
import { whenIdle } from '#/platform/whenIdle';
import { prefetchDialogs } from '#/ui-kit/dialog';
import { useLanguage } from '#/ui-kit/texts';
import { tenant, useTheme } from '#/ui-kit/theme';
import { SafeAreaBottom } from '#/ui-kit/widgets/SafeAreaBottom';
import { currentRoot } from '../routes/currentRoot';
import type { MaybeLazy } from '../Feature';
import { lazyScreen } from '../routes/lazyScreen';
import { featureScreen } from '../routes/featureScreen';
import type { RouteList } from '../routes/ScreenProps';
import type { FullScreenRoute, Route } from '../routes/routes';
import { routesAt } from '../routes/routes';
import { systemConst } from '../systemConst';
import { BusinessGoalWrapper } from './BusinessGoalWrapper';
import { prefetchHeader, headerOptions } from './headerOptions';
import { createScreenStack } from './screenStack';

const MainDrawer = lazyScreen('MainDrawer', async () => (await import('../signedIn')).MainDrawer);

const Stack = createScreenStack<RouteList>();

// For developers and browser tests: the kit's pieces under any theme. No menu or link leads there.
const Gallery =
  __DEV__ || process.env.EXPO_PUBLIC_GALLERY
    ? lazyScreen('Gallery', async () => (await import('../gallery/Gallery')).Gallery)
    : null;

// Pages that the shell draws itself, or puts something around.
const own: Partial<Record<FullScreenRoute, MaybeLazy>> = {
  BusinessGoalsStack: BusinessGoalWrapper,
};

const screenOf = ({ name, screen }: Route): MaybeLazy =>
  own[name] ?? (screen === 'Main' ? MainDrawer : featureScreen(screen));

// Navigation calls a layout as a function while it draws itself, so none may use hooks.
const aboveBar = ({ children }: { children: ReactElement }) => <SafeAreaBottom>{children}</SafeAreaBottom>;

const optionsOf = ({ title, titleAlign, header, preventsBack }: Route): NativeStackNavigationOptions => ({
  ...headerOptions(header),
  // Without a title the header would show the name of the route until the screen sets its own.
  title: title() ?? '',
  headerTitleAlign: titleAlign,
  gestureEnabled: !preventsBack,
  // The launch image disappears as soon as the first screen is rendered, which must not slide in then.
  animation: isLaunchImageShown() ? 'none' : undefined,
});

export function prefetchHome(): void {
  void MainDrawer.prefetch();
  void featureScreen('Home').prefetch();
}

/** Loads what usually follows a page, while that page waits for the server or is being read. */
async function prefetchNextScreens({ name }: { name: string }, routes: readonly Route[]) {
  const prefetchScreen = async (wanted: string) => {
    const route = routes.find((one) => one.name === wanted);
    if (route) await screenOf(route).prefetch?.();
  };
  if (name === 'Splash') {
    // For signed-in users the start itself fetches the home, once it has asked for their token.
    const isSignedIn = (await keyValueStore.get(systemConst.IsUserLogin).catch(() => null)) === 'true';
    return isSignedIn ? undefined : prefetchScreen(tenant.signInRoute);
  }
  // Whoever waits for this page, reads it or types on it comes first.
  await prefetchScreen(name);
  whenIdle(() => {
    prefetchDialogs();
    prefetchHeader();
    prefetchHome();
  });
}

/** Before anything is drawn: that takes as long as the first page is on its way. */
export const prefetchFirstScreen = () => void prefetchNextScreens({ name: 'Splash' }, routesAt(currentRoot));

/** Every full-screen route of the tenant's shell. */
export function RootStack() {
  useLanguage();
  const { Colors } = useTheme();
  const signs = useAtomValue(statusBarStyle);
  const routes = routesAt(currentRoot);
  return (
    <Stack.Navigator
      initialRouteName="Splash"
      screenListeners={({ route }) => ({
        focus: () => void prefetchNextScreens(route, routes),
        transitionStart: () => setTransitionRunning(true),
        transitionEnd: () => setTransitionRunning(false),
        // A page that somebody has begun to swipe away, and let go, tells no other end.
        gestureCancel: () => setTransitionRunning(false),
      })}
      screenOptions={{
        headerBackTitle: '',
        contentStyle: { backgroundColor: Colors.DefaultPageBackground },
        // Newer iPhones would leave a page with any swipe to the right, also one that drags something on it.
        fullScreenGestureEnabled: false,
        // An iPhone asks the screen in front and ignores <StatusBar>.
        statusBarStyle: Platform.OS === 'ios' ? signs : undefined,
      }}
    >
      {routes.map((route) => (
        <Stack.Screen
          key={route.name}
          name={route.name}
          component={screenOf(route)}
          // Without a header, a page draws to both edges and keeps its own distance.
          layout={route.header === 'hidden' ? undefined : aboveBar}
          options={() => optionsOf(route)}
        />
      ))}
      {Gallery && <Stack.Screen name={'Gallery' as never} component={Gallery} />}
    </Stack.Navigator>
  );
}
