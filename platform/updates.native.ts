import * as Expo from 'expo-updates';
import { Alert } from 'react-native';
import { links } from './links';
import type { UpdateOptions, Updates } from './updates';

export type { UpdateOptions, Updates } from './updates';

let isRestartAllowed = true;
let isRestartWaiting = false;

async function restart(): Promise<void> {
  isRestartWaiting = !isRestartAllowed;
  if (isRestartAllowed) await Expo.reloadAsync();
}

const isWanted = ({ text, later, install }: NonNullable<UpdateOptions['updateDialog']>) =>
  new Promise<boolean>((resolve) =>
    Alert.alert('Brellium', text, [
      { text: later, onPress: () => resolve(false) },
      { text: install, onPress: () => resolve(true) },
    ]),
  );

export const updates: Updates = {
  // The service takes a bundle as good by itself once it has drawn something.
  notifyAppReady: async () => undefined,
  async sync({ deploymentKey, updateDialog }) {
    if (!Expo.isEnabled) return;
    if (deploymentKey) await Expo.setExtraParamAsync('deployment-key', deploymentKey);
    const { isAvailable } = await Expo.checkForUpdateAsync();
    if (!isAvailable || (updateDialog && !(await isWanted(updateDialog)))) return;
    if ((await Expo.fetchUpdateAsync()).isNew) await restart();
  },
  disallowRestart: () => void (isRestartAllowed = false),
  allowRestart() {
    isRestartAllowed = true;
    if (isRestartWaiting) restart().catch(() => undefined);
  },
  runningVersion: async () => (Expo.isEnabled && !Expo.isEmbeddedLaunch ? Expo.runtimeVersion : null),
  async replaceVersion(storePage) {
    if (storePage && (await links.canOpen(storePage))) await links.open(storePage);
  },
};
