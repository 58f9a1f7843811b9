/**
 * Values that the firm registers elsewhere: clients of the identity server, providers, services. A live build hands
 * its own in; these are what the local back end accepts.
 */
export const settings = {
  /** The identity server's client for people signing in. */
  clientId: process.env.EXPO_PUBLIC_CLIENT_ID || 'brellium-mobile',
  /** The identity server's client for requests before anybody has signed in. */
  guestClientId: process.env.EXPO_PUBLIC_GUEST_CLIENT_ID || 'brellium-guest',
  clientSecret: process.env.EXPO_PUBLIC_CLIENT_SECRET || 'local-development-only',
};
