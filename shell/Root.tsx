import type { Theme as NavigationTheme } from '@react-navigation/native';
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import type { Metrics } from 'react-native-safe-area-context';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { ajax } from '#/data/core';
import { handleControlKeys } from '#/platform/controlKeys';
import { hideLaunchScreen } from '#/platform/launchScreen';
import { forwardScrollEvents } from '#/platform/scrollEvents';
import { screenSize } from '#/platform/screen';
import { keepRunningAfterErrors } from '#/platform/keepRunningAfterErrors';
import { useStatusBarStyle } from '#/platform/statusBarStyle';
import { useAtomValue, atom } from '#/platform/atom';
import { ErrorBoundary } from '#/ui-kit/ErrorBoundary';
import { Text } from '#/ui-kit/base';
import { GestureRoot } from '#/ui-kit/base/GestureRoot';
import { LayerHost } from '#/ui-kit/base/LayerHost';
import { column } from '#/ui-kit/base/column';
import { lazyHook } from '#/ui-kit/base/lazyHook';
import { DialogBase, setRef } from '#/ui-kit/dialog';
import { navigationRef } from '#/ui-kit/navigation';
import { useTheme, useTenantFont } from '#/ui-kit/theme';
import { WindowInsetsProvider } from '#/ui-kit/widgets/SafeAreaBottom';
import { watchForUpdates } from './watchForUpdates';
import { syncBrowserHistory } from './navigation/syncBrowserHistory';
import { RootStack } from './navigation/RootStack';
import { BelowAccessInfo } from './session/BelowAccessInfo';
import { watchOtherTabs } from './session/clearSession';
import { onRouteChange, trackRoutes } from './trackRoutes';

const useSignedInOverlays = lazyHook(async () => (await import('./signedIn')).SignedInOverlays);

function SignedIn() {
  const Overlays = useSignedInOverlays();
  return Overlays && <Overlays />;
}

const AppStatusBar = () => <StatusBar style={useStatusBarStyle()} />;

function Navigation() {
  const { Colors } = useTheme();
  const background = Colors.DefaultPageBackground;
  const theme = useMemo<NavigationTheme>(
    () => ({ ...DefaultTheme, colors: { ...DefaultTheme.colors, background } }),
    [background],
  );
  const [isSignedIn, setSignedIn] = useState(false);
  useEffect(() => onRouteChange(() => ajax.authorization && setSignedIn(true)), []);

  // Start these once the container is ready: they need the current route.
  const cleanups = useRef<(() => void)[]>([]);
  const handleReady = useCallback(() => {
    cleanups.current = [
      trackRoutes(),
      syncBrowserHistory(),
      watchOtherTabs(),
      handleControlKeys(),
      forwardScrollEvents(),
    ];
  }, []);
  useEffect(() => () => cleanups.current.splice(0).forEach((stop) => stop()), []);

  return (
    // Lets screens above the tabs navigate to a tab by its name.
    <NavigationContainer ref={navigationRef} theme={theme} onReady={handleReady} navigationInChildEnabled>
      <LayerHost>
        {isSignedIn && <SignedIn />}
        <AppStatusBar />
        <BelowAccessInfo>
          <RootStack />
        </BelowAccessInfo>
        <DialogBase ref={setRef} />
      </LayerHost>
    </NavigationContainer>
  );
}

/** Browsers measure the insets after the first render, and `SafeAreaProvider` renders nothing without metrics. */
const fullScreenMetrics = (): Metrics => ({
  frame: { x: 0, y: 0, ...screenSize() },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
});

/** The root that was mounted last. */
const latestRoot = atom<object | null>(null);

/**
 * When iOS or Android recreates the window of a running app, the old and the new root exist side by side for a while.
 * Only the new one renders, because both would use the same `navigationRef`.
 */
export function Root() {
  const [thisRoot] = useState({});
  useEffect(() => latestRoot.set(thisRoot), [thisRoot]);
  const activeRoot = useAtomValue(latestRoot) ?? thisRoot;
  return activeRoot === thisRoot && <App />;
}

function App() {
  const isFontReady = useTenantFont();
  useEffect(() => {
    // Not before the first render: until then, an uncaught error makes expo-updates return to the previous bundle.
    keepRunningAfterErrors();
    // Not in `Navigation`: a bundle that can't render its screens must still find the next update.
    return watchForUpdates();
  }, []);
  return (
    <GestureRoot style={styles.window}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics ?? fullScreenMetrics()} style={[column, styles.screen]}>
        <WindowInsetsProvider>
          {isFontReady && <ErrorBoundary>{ajax.config ? <Navigation /> : <NoServer />}</ErrorBoundary>}
        </WindowInsetsProvider>
      </SafeAreaProvider>
    </GestureRoot>
  );
}

/** Shown if the tenant has no server address. */
function NoServer() {
  useEffect(hideLaunchScreen, []);
  return (
    <View style={styles.message}>
      <Text text="no_server_address" align="center" />
    </View>
  );
}

const styles = StyleSheet.create({
  // Visible beside the app on tablets.
  window: { flex: 1, backgroundColor: '#E4E7EC' },
  // An open drawer pushes the content out of the screen. With `hidden`, browsers scroll to it when it gets the focus.
  screen: { overflow: Platform.select({ web: 'clip' as 'hidden', default: 'hidden' }) },
  message: { flex: 1, justifyContent: 'center', padding: 32 },
});
