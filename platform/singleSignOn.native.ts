import { AuthRequest } from 'expo-auth-session';
import { clearInitialURL, getLinkingURL } from 'expo-linking';
import { openAuthSessionAsync } from 'expo-web-browser';
import type { PendingSignOn, SingleSignOn } from './openIdConnect';
import { cancelled, discover, endSessionAddress, exchangeCode, refresh, resumeSignOn } from './openIdConnect';
import { secureStore } from './secureStore';
import { untilActive } from './whenActive';

export type { SignOnConfig, SignOnResult, SingleSignOn } from './openIdConnect';

const pendingKey = 'sign-on';

/**
 * Reused until the provider responds. The user may leave its page, for example to look up a code, and return to the app
 * instead. The next attempt then shows the old page on Android, so its response must fit this request.
 */
let open: AuthRequest | null = null;

export const singleSignOn: SingleSignOn = {
  async authorize(config) {
    const { authorization_endpoint } = await discover(config.issuer);
    const request = (open ??= new AuthRequest({
      clientId: config.clientId,
      redirectUri: config.redirectUrl,
      scopes: [...config.scopes],
      extraParams: { ...config.additionalParameters },
    }));
    const provider = { authorizationEndpoint: authorization_endpoint };
    await request.makeAuthUrlAsync(provider);
    const pending: PendingSignOn = { state: request.state, verifier: request.codeVerifier ?? '' };
    await secureStore.set(pendingKey, JSON.stringify(pending));
    // iOS opens no page for an app in the background, and reports it as cancelled.
    await untilActive();
    // Otherwise the system's browser would sign in the next user of this phone as this one.
    const answer = await request.promptAsync(provider, { preferEphemeralSession: true });
    await secureStore.remove(pendingKey).catch(() => undefined);
    if (answer.type === 'cancel' || answer.type === 'dismiss') return {};
    open = null;
    if (answer.type === 'error' && answer.params.error === cancelled) return {};
    if (answer.type !== 'success') throw new Error(`Single sign-on failed with the result "${answer.type}"`);
    return exchangeCode(config, answer.params, pending.verifier);
  },
  async takePendingResult(config) {
    const link = getLinkingURL();
    if (!link?.startsWith(config.redirectUrl)) return null;
    clearInitialURL();
    const stored = await secureStore.get(pendingKey);
    await secureStore.remove(pendingKey).catch(() => undefined);
    const answer = new URLSearchParams(link.split(/[?#]/)[1]);
    return resumeSignOn(config, answer, stored ? (JSON.parse(stored) as PendingSignOn) : null);
  },
  refresh,
  async endSession(config, options) {
    const address = await endSessionAddress(config, options);
    await untilActive();
    await openAuthSessionAsync(address, options.redirectUrl, { preferEphemeralSession: true });
  },
};
