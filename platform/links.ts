import { isOwnLink, isSafeLink, wholeLink } from './checkedLink';
import { createEmitter } from './createEmitter';
import { testPage } from './testPage';

export { isOwnLink, isSafeLink, ownSchemes } from './checkedLink';

export interface Links {
  /** Opens a link unless it is unsafe. Resolves to whether that has worked. */
  open(url: string): Promise<boolean>;
  canOpen(url: string): Promise<boolean>;
  /** Returns the link that has started the app, but only once. */
  takeLaunchLink(): Promise<string | null>;
  /** Calls `listener` with each link to the app that is opened while it runs. */
  listen(listener: (url: string) => void): () => void;
}

const { listen, emit: arrive } = createEmitter<string>();
testPage.brelliumLink = arrive;

export const links: Links = {
  async open(written) {
    const url = wholeLink(written);
    if (!isSafeLink(url)) return false;
    if (isOwnLink(url)) arrive(url);
    else globalThis.open(url, '_blank', 'noopener,noreferrer');
    return true;
  },
  canOpen: async (url) => isSafeLink(url),
  // Not the page's own address: opening that would reload the page forever.
  async takeLaunchLink() {
    const link = testPage.brelliumLaunchLink;
    delete testPage.brelliumLaunchLink;
    return link ?? null;
  },
  listen,
};
