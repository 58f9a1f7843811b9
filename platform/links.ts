import { isOwnLink, isSafeLink, wholeLink } from './checkedLink';
import { createEmitter } from './createEmitter';
import { testPage } from './testPage';

export { isOwnLink, isSafeLink, ownSchemes } from './checkedLink';

export interface Links {
  /** Opens a checked link; answers whether that was possible. */
  open(url: string): Promise<boolean>;
  canOpen(url: string): Promise<boolean>;
  /** The link that somebody has come with, unless it has been told already. */
  takeLaunchLink(): Promise<string | null>;
  /** Links of the application's own schemes that arrive while it runs. */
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
  // The page's own address is no launch link: opening it again would load the page for ever.
  async takeLaunchLink() {
    const link = testPage.brelliumLaunchLink;
    delete testPage.brelliumLaunchLink;
    return link ?? null;
  },
  listen,
};
