/*
 * Updates the installed app through expo-updates: sync asks the service, then the user if a dialog
 * is given, and downloads without reloading.
 */
import { nativeApplicationVersion } from 'expo-application';
import * as Expo from 'expo-updates';
import { Alert } from 'react-native';
import { links } from './links';
import type { UpdateOptions, Updates } from './updates';

export type { UpdateOptions, Updates } from './updates';

/**
 * Turns the alert's two buttons into a promise, so that sync can wait for the choice.
 */
const isWanted = ({ text, later, install }: NonNullable<UpdateOptions['updateDialog']>) =>
  new Promise<boolean>((resolve) =>
    Alert.alert('Brellium', text, [
      { text: later, onPress: () => resolve(false) },
      { text: install, onPress: () => resolve(true) },
    ]),
  );

export const updates: Updates = {
  // expo-updates does this itself once the app has rendered.
  notifyAppReady: async () => undefined,
  async sync({ deploymentKey, updateDialog }) {
    if (!Expo.isEnabled) return;
    // Has to come before the check, because expo-updates sends the extra params along with its
    // update requests.
    if (deploymentKey) await Expo.setExtraParamAsync('deployment-key', deploymentKey);
    const found = await Expo.checkForUpdateAsync();
    // The service can also withdraw a bundle. Then the built-in one runs again.
    if (!found.isAvailable && !found.isRollBackToEmbedded) return;
    // Asked before the fetch, so declining downloads nothing.
    if (updateDialog && !(await isWanted(updateDialog))) return;
    await Expo.fetchUpdateAsync();
  },
  // Null has two causes: updates are disabled, or the embedded bundle is running.
  runningVersion: async () => (Expo.isEnabled && !Expo.isEmbeddedLaunch ? nativeApplicationVersion : null),
  async replaceVersion(storePage) {
    if (storePage && (await links.canOpen(storePage))) await links.open(storePage);
  },
};
