import { completeLink, isOwnLink, isSafeLink } from './checkedLink';
import { createEmitter } from './createEmitter';
import { testHooks } from './testHooks';

export interface Links {
  /** Opens a link unless it is unsafe. Resolves to whether that has worked. */
  open(url: string): Promise<boolean>;
  canOpen(url: string): Promise<boolean>;
  /** Returns the link that has started the app, but only once. */
  takeLaunchLink(): Promise<string | null>;
  /** Calls `listener` with each link to the app that is opened while it runs. */
  listen(listener: (url: string) => void): () => void;
}

const ownLinks = createEmitter<string>();
testHooks.brelliumLink = ownLinks.emit;

export const links: Links = {
  async open(text) {
    const url = completeLink(text);
    if (!isSafeLink(url)) return false;
    if (isOwnLink(url)) ownLinks.emit(url);
    else globalThis.open(url, '_blank', 'noopener,noreferrer');
    return true;
  },
  canOpen: async (url) => isSafeLink(url),
  // In a browser, only tests start the app with a link. `openAddress` handles the path in the address bar.
  async takeLaunchLink() {
    const link = testHooks.brelliumLaunchLink;
    delete testHooks.brelliumLaunchLink;
    return link ?? null;
  },
  listen: ownLinks.listen,
};
