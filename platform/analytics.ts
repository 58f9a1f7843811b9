type Parameters = Readonly<Record<string, unknown>>;

declare const __DEV__: boolean | undefined;

// A live build puts its analytics service here; until then development shows on the console what would be sent.
function send(kind: string, name: string, parameters?: Parameters): void {
  if (typeof __DEV__ !== 'undefined' && __DEV__) console.debug(`analytics ${kind}:`, name, parameters ?? '');
}

/** What people use. Never pass it a token or a text that somebody has typed. */
export const analytics = {
  screenView: (name: string) => send('screen', name),
  event: (name: string, parameters?: Parameters) => send('event', name, parameters),
  setUserId: (id: string) => send('user', id),
  setUserProperty: (name: string, value: string) => send('property', name, { value }),
};
