import { clearInitialURL, getLinkingURL } from 'expo-linking';
import { Linking } from 'react-native';
import { completeLink, isOwnLink, isSafeLink } from './checkedLink';
import type { Links } from './links';
import { createEmitter } from './createEmitter';

export type { Links } from './links';

const ownLinks = createEmitter<string>();

export const links: Links = {
  async open(text) {
    const url = completeLink(text);
    if (!isSafeLink(url)) return false;
    if (isOwnLink(url)) {
      // The system would ask which app to open if those of several tenants are installed.
      ownLinks.emit(url);
      return true;
    }
    try {
      await Linking.openURL(url);
      return true;
    } catch {
      return false;
    }
  },
  canOpen: async (url) => isSafeLink(url) && (await Linking.canOpenURL(url)),
  // React Native's `getInitialURL` only knows the link of the first activity. Android may deliver a link after the
  // script has started, or open another activity for it.
  async takeLaunchLink() {
    const link = getLinkingURL();
    clearInitialURL();
    return link;
  },
  listen(listener) {
    const stop = ownLinks.listen(listener);
    const subscription = Linking.addEventListener('url', ({ url }) => {
      clearInitialURL();
      listener(url);
    });
    return () => {
      stop();
      subscription.remove();
    };
  },
};
