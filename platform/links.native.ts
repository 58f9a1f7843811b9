import { clearInitialURL, getLinkingURL } from 'expo-linking';
import { Linking } from 'react-native';
import { isOwnLink, isSafeLink, wholeLink } from './checkedLink';
import type { Links } from './links';
import { createEmitter } from './createEmitter';

export { isOwnLink, isSafeLink, ownSchemes } from './checkedLink';
export type { Links } from './links';

const ownLinks = createEmitter<string>();

export const links: Links = {
  async open(written) {
    const url = wholeLink(written);
    if (!isSafeLink(url)) return false;
    if (isOwnLink(url)) {
      // The system would ask which application is meant where there is one of another firm beside this one.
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
  // Android may start the script before it hands the link over, or open a new window for it above a running one. React
  // Native's own way knows only what the first window was made for.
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
