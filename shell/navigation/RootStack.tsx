import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ReactElement } from 'react';
import { Platform } from 'react-native';
import { keyValueStore } from '#/platform/keyValueStore';
import { isLaunchImageShown } from '#/platform/launchScreen';
import { setTransitionRunning } from '#/platform/transitions';
import { useStatusBarStyle } from '#/platform/statusBarStyle';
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

// The component gallery, for developers and browser tests. No menu or link opens it.
const Gallery =
  __DEV__ || process.env.EXPO_PUBLIC_GALLERY
    ? lazyScreen('Gallery', async () => (await import('../gallery/Gallery')).Gallery)
    : null;

// Screens that the shell wraps or renders itself.
const shellScreens: Partial<Record<FullScreenRoute, MaybeLazy>> = {
  BusinessGoalsStack: BusinessGoalWrapper,
};

const screenOf = ({ name, screen }: Route): MaybeLazy =>
  shellScreens[name] ?? (screen === 'Main' ? MainDrawer : featureScreen(screen));

// React Navigation calls `layout` as a function, so hooks aren't allowed in it.
const withSafeArea = ({ children }: { children: ReactElement }) => <SafeAreaBottom>{children}</SafeAreaBottom>;

const optionsOf = ({ title, titleAlign, header, preventsBack }: Route): NativeStackNavigationOptions => ({
  ...headerOptions(header),
  // Without a title, the header would show the route name until the screen sets its own.
  title: title() ?? '',
  headerTitleAlign: titleAlign,
  gestureEnabled: !preventsBack,
  // The launch screen disappears as soon as the first screen has rendered, which must not slide in then.
  animation: isLaunchImageShown() ? 'none' : undefined,
});

export function prefetchHome(): void {
  void MainDrawer.prefetch();
  void featureScreen('Home').prefetch();
}

/** Loads the screens that usually follow, while the current one waits for the server or the user reads it. */
async function prefetchNextScreens({ name }: { name: string }, routes: readonly Route[]) {
  const prefetchScreen = async (routeName: string) => {
    const route = routes.find((candidate) => candidate.name === routeName);
    if (route) await screenOf(route).prefetch?.();
  };
  if (name === 'Splash') {
    // For signed-in users, the start loads the home screen after it has sent the token request.
    const isSignedIn = (await keyValueStore.get(systemConst.IsUserLogin).catch(() => null)) === 'true';
    return isSignedIn ? undefined : prefetchScreen(tenant.signInRoute);
  }
  // Load this screen first: the user is waiting for it.
  await prefetchScreen(name);
  whenIdle(() => {
    prefetchDialogs();
    prefetchHeader();
    prefetchHome();
  });
}

/** Called before the first render, so that the next screen loads meanwhile. */
export const prefetchFirstScreen = () => void prefetchNextScreens({ name: 'Splash' }, routesAt(currentRoot));

// iOS takes the style from the focused screen and ignores `<StatusBar>`. Elsewhere, a change needs no new render.
const useScreenBarStyle = Platform.OS === 'ios' ? useStatusBarStyle : () => undefined;

/** All full-screen routes of the current root. */
export function RootStack() {
  useLanguage();
  const { Colors } = useTheme();
  const barStyle = useScreenBarStyle();
  const routes = routesAt(currentRoot);
  return (
    <Stack.Navigator
      initialRouteName="Splash"
      screenListeners={({ route }) => ({
        focus: () => void prefetchNextScreens(route, routes),
        transitionStart: () => setTransitionRunning(true),
        transitionEnd: () => setTransitionRunning(false),
        // When the user abandons a swipe back, there is no `transitionEnd`.
        gestureCancel: () => setTransitionRunning(false),
      })}
      screenOptions={{
        headerBackTitle: '',
        contentStyle: { backgroundColor: Colors.DefaultPageBackground },
        // On iOS 26, this defaults to true: any swipe to the right would close the screen, even one that drags
        // something on it.
        fullScreenGestureEnabled: false,
        statusBarStyle: barStyle,
      }}
    >
      {routes.map((route) => (
        <Stack.Screen
          key={route.name}
          name={route.name}
          component={screenOf(route)}
          // Screens without a header fill the whole height and handle the insets themselves.
          layout={route.header === 'hidden' ? undefined : withSafeArea}
          options={() => optionsOf(route)}
        />
      ))}
      {Gallery && <Stack.Screen name={'Gallery' as never} component={Gallery} />}
    </Stack.Navigator>
  );
}
