import { Linking } from 'react-native';
import { isSafeLink } from './checkedLink';
import type { Links } from './links';

export { isOwnLink, isSafeLink, ownSchemes } from './checkedLink';
export type { Links } from './links';

export const links: Links = {
  async open(url) {
    if (!isSafeLink(url)) return false;
    try {
      await Linking.openURL(url);
      return true;
    } catch {
      return false;
    }
  },
  canOpen: async (url) => isSafeLink(url) && (await Linking.canOpenURL(url)),
  launchLink: () => Linking.getInitialURL(),
  listen(listener) {
    const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
};
