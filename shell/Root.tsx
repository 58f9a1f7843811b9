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
import { statusBarStyle } from '#/platform/statusBarStyle';
import { useAtomValue, atom } from '#/platform/atom';
import { ErrorBoundary } from '#/ui-kit/ErrorBoundary';
import { Text } from '#/ui-kit/base';
import { GestureRoot } from '#/ui-kit/base/GestureRoot';
import { LayerHost } from '#/ui-kit/base/LayerHost';
import { column } from '#/ui-kit/base/column';
import { lazyHook } from '#/ui-kit/base/lazyHook';
import type { DialogHost } from '#/ui-kit/dialog';
import { DialogBase, setRef } from '#/ui-kit/dialog';
import { navigationRef } from '#/ui-kit/navigation';
import { useTheme, useTenantFont } from '#/ui-kit/theme';
import { WindowInsetsProvider } from '#/ui-kit/widgets/SafeAreaBottom';
import { watchForUpdates } from './watchForUpdates';
import { syncBrowserHistory } from './navigation/syncBrowserHistory';
import { RootStack } from './navigation/RootStack';
import { BelowAccessInfo } from './session/BelowAccessInfo';
import { watchOtherTabs } from './session/endSession';
import { onRouteChange, trackRoutes } from './trackRoutes';

const useSignedInOverlays = lazyHook(async () => (await import('./signedIn')).SignedInOverlays);

/** What lies around the pages of somebody who is signed in, from their first page on. */
function SignedIn() {
  const Surroundings = useSignedInOverlays();
  return Surroundings && <Surroundings />;
}

const SystemSigns = () => <StatusBar style={useAtomValue(statusBarStyle)} />;

function holdDialog(host: DialogHost | null) {
  setRef(host);
  host?.setDialogButtonType('InContent');
}

/** Everything that lies around the screens. */
function Frame() {
  const { Colors } = useTheme();
  const background = Colors.DefaultPageBackground;
  const theme = useMemo<NavigationTheme>(
    () => ({ ...DefaultTheme, colors: { ...DefaultTheme.colors, background } }),
    [background],
  );
  const [isSignedIn, setSignedIn] = useState(false);
  useEffect(() => onRouteChange(() => ajax.authorization && setSignedIn(true)), []);

  // Whatever follows the pages begins once the container can say which one is open.
  const cleanups = useRef<(() => void)[]>([]);
  const follow = useCallback(() => {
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
    // Pages above the tabs name tabs as well.
    <NavigationContainer ref={navigationRef} theme={theme} onReady={follow} navigationInChildEnabled>
      <LayerHost>
        {isSignedIn && <SignedIn />}
        <SystemSigns />
        <BelowAccessInfo>
          <RootStack />
        </BelowAccessInfo>
        <DialogBase ref={holdDialog} />
      </LayerHost>
    </NavigationContainer>
  );
}

/** What a browser knows before it has measured its edges. Nothing could be drawn until then. */
const wholeScreen = (): Metrics => ({
  frame: { x: 0, y: 0, ...screenSize() },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
});

/** The latest of the windows that the application has been given. */
const latest = atom<object | null>(null);

/**
 * The system takes an iPhone's window away when nobody looks, and makes another one above the same script later. So does
 * Android for whoever leaves and comes back at once, or has chosen another resolution. It lets go of the old one when it
 * likes: what is drawn there has to end first, or the new pages would end up without their navigation.
 */
export function Root() {
  const [own] = useState({});
  useEffect(() => latest.set(own), [own]);
  const shown = useAtomValue(latest) ?? own;
  return shown === own && <Application />;
}

function Application() {
  const canDraw = useTenantFont();
  useEffect(() => {
    // Until now an error has brought the former bundle back, where there is one.
    keepRunningAfterErrors();
    // Out here, because a bundle whose pages can't be drawn must still find the next one.
    return watchForUpdates();
  }, []);
  return (
    <GestureRoot style={styles.window}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics ?? wholeScreen()} style={[column, styles.screen]}>
        <WindowInsetsProvider>
          {canDraw && <ErrorBoundary>{ajax.config ? <Frame /> : <NoServer />}</ErrorBoundary>}
        </WindowInsetsProvider>
      </SafeAreaProvider>
    </GestureRoot>
  );
}

/** A tenant without an address: nothing can be asked for, so nothing is. */
function NoServer() {
  useEffect(hideLaunchScreen, []);
  return (
    <View style={styles.alone}>
      <Text text="no_server_address" align="center" />
    </View>
  );
}

const styles = StyleSheet.create({
  // What lies beside the application on a tablet.
  window: { flex: 1, backgroundColor: '#E4E7EC' },
  // An open drawer pushes the page out of it. A browser would scroll there with the focus.
  screen: { overflow: Platform.select({ web: 'clip' as 'hidden', default: 'hidden' }) },
  alone: { flex: 1, justifyContent: 'center', padding: 32 },
});
