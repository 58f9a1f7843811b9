/*
 * Sets up the outermost layer of the application: gesture and safe-area wrappers, and inside them
 * either the navigation or a notice that there is no server address. Nothing is drawn until the
 * typefaces are ready, and the navigation mounts only if ajax.config is set. The navigation
 * container and the dialog are handed to holders outside React, so that code that isn't a
 * component can reach them.
 */
import type { Theme as NavigationTheme } from '@react-navigation/native';
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { ajax } from '../data/core';
import { Text } from '../ui-kit/base';
import type { DialogHost } from '../ui-kit/dialog';
import { DialogBase, setRef } from '../ui-kit/dialog';
import { navigationRef } from '../ui-kit/navigation';
import { useTheme, useTypefaces } from '../ui-kit/theme';
import { followPageHistory } from './navigation/followPageHistory';
import { RootStack } from './navigation/RootStack';

/**
 * React calls this with the host on mounting and with null on unmounting, so the button type is
 * set only while there is a host. As a module-level function it keeps its identity; an inline one
 * would be detached and attached again on every render of the frame.
 */
function holdDialog(host: DialogHost | null) {
  setRef(host);
  host?.setDialogButtonType('InContent');
}

/** Everything that lies around the screens. */
function Frame() {
  const { Colors } = useTheme();
  const background = Colors.DefaultPageBackground;
  // Keeps the same theme object until the background changes, so other renders don't hand the
  // container a new theme.
  const theme = useMemo<NavigationTheme>(
    () => ({ ...DefaultTheme, colors: { ...DefaultTheme.colors, background } }),
    [background],
  );
  useEffect(() => followPageHistory(), []);

  return (
    <NavigationContainer ref={navigationRef} theme={theme}>
      <StatusBar style="auto" />
      <RootStack />
      <DialogBase ref={holdDialog} />
    </NavigationContainer>
  );
}

export function Root() {
  const canDraw = useTypefaces();
  return (
    <GestureHandlerRootView style={styles.fill}>
      <SafeAreaProvider>{canDraw && (ajax.config ? <Frame /> : <NoServer />)}</SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

/** A tenant without an address: nothing can be asked for, so nothing is. */
function NoServer() {
  return (
    <View style={styles.alone}>
      <Text text="no_server_address" align="center" />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  alone: { flex: 1, justifyContent: 'center', padding: 32 },
});
