import { buildThemeKey } from '#/config/theme-key';
import type { SingleSignOn } from './openIdConnect';
import { type PendingSignOn, discover, endSessionAddress, formEncoded, refresh, resumeSignOn } from './openIdConnect';
import { browserHistory } from './browserHistory';
import { randomBytes } from './randomBytes';

export type { SignOnConfig, SignOnResult, SingleSignOn } from './openIdConnect';

/** The tab also remembers the path that it was opened with. */
type TabSignOn = PendingSignOn & { launchPath?: string };

const pendingKey = () => `${buildThemeKey()}/sign-on`;
const base64Url = (bytes: Uint8Array) =>
  btoa(String.fromCharCode(...bytes))
    .replace(/\+/g, '-')
    .replace(/\//g, '_')
    .replace(/=+$/, '');

// The provider redirects to the page itself, because browsers don't know the app's URL scheme.
const pageAddress = () => `${location.origin}/${buildThemeKey()}/`;

// Read when the module loads: navigation soon replaces the address, which contains the provider's response.
const redirectParams = typeof location === 'undefined' ? null : takeRedirectParams();

function takeRedirectParams(): URLSearchParams | null {
  const query = new URLSearchParams(location.search);
  if (!query.has('state') || !(query.has('code') || query.has('error'))) return null;
  history.replaceState(null, '', location.pathname);
  return query;
}

let isTaken = false;

export const singleSignOn: SingleSignOn = {
  async authorize(config) {
    const pending: TabSignOn = {
      state: base64Url(randomBytes(16)),
      verifier: base64Url(randomBytes(32)),
      launchPath: browserHistory?.launchPath,
    };
    const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(pending.verifier));
    const { authorization_endpoint } = await discover(config.issuer);
    sessionStorage.setItem(pendingKey(), JSON.stringify(pending));
    const query = formEncoded({
      response_type: 'code',
      client_id: config.clientId,
      redirect_uri: pageAddress(),
      scope: config.scopes.join(' '),
      state: pending.state,
      code_challenge: base64Url(new Uint8Array(digest)),
      code_challenge_method: 'S256',
      ...config.additionalParameters,
    });
    location.assign(`${authorization_endpoint}?${query}`);
    return {};
  },
  async takePendingResult(config) {
    if (!redirectParams || isTaken) return null;
    isTaken = true;
    const stored = sessionStorage.getItem(pendingKey());
    sessionStorage.removeItem(pendingKey());
    const pending = stored ? (JSON.parse(stored) as TabSignOn) : null;
    if (browserHistory && pending?.launchPath) browserHistory.launchPath = pending.launchPath;
    return resumeSignOn(config, redirectParams, pending, pageAddress());
  },
  refresh,
  async endSession(config, options) {
    const address = await endSessionAddress(config, { ...options, redirectUrl: pageAddress() });
    location.assign(address);
    await new Promise(() => undefined);
  },
};
