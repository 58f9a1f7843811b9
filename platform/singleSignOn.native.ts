import { AuthRequest } from 'expo-auth-session';
import { openAuthSessionAsync } from 'expo-web-browser';
import type { SingleSignOn } from './openIdConnect';
import { cancelled, discover, endSessionAddress, exchangeCode, refresh } from './openIdConnect';
import { inSystemWindow } from './systemWindows';

export type { SignOnConfig, SignOnResult, SingleSignOn } from './openIdConnect';

export const singleSignOn: SingleSignOn = {
  async authorize(config) {
    const { authorization_endpoint } = await discover(config.issuer);
    const request = new AuthRequest({
      clientId: config.clientId,
      redirectUri: config.redirectUrl,
      scopes: [...config.scopes],
      extraParams: { ...config.additionalParameters },
    });
    const answer = await inSystemWindow(() =>
      // The system's browser must not sign the next person on this phone in by itself.
      request.promptAsync({ authorizationEndpoint: authorization_endpoint }, { preferEphemeralSession: true }),
    );
    const isCancelled = answer.type === 'error' && answer.params.error === cancelled;
    if (isCancelled || answer.type === 'cancel' || answer.type === 'dismiss') return {};
    if (answer.type !== 'success') throw new Error(`The sign-on ended with: ${answer.type}`);
    return exchangeCode(config, answer.params, request.codeVerifier ?? '');
  },
  answered: async () => null,
  refresh,
  async endSession(config, options) {
    const address = await endSessionAddress(config, options);
    await inSystemWindow(() => openAuthSessionAsync(address, options.redirectUrl, { preferEphemeralSession: true }));
  },
};
