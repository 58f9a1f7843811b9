type Parameters = Readonly<Record<string, unknown>>;

declare const __DEV__: boolean | undefined;

// Send this to your analytics service. Until there is one, development builds log it on the console.
function send(kind: string, name: string, parameters?: Parameters): void {
  if (typeof __DEV__ !== 'undefined' && __DEV__) console.debug(`analytics ${kind}:`, name, parameters ?? '');
}

/** Reports what users open and press. Never pass it a token or a text that a user has typed. */
export const analytics = {
  screenView: (name: string) => send('screen', name),
  event: (name: string, parameters?: Parameters) => send('event', name, parameters),
  setUserId: (id: string) => send('user', id),
  setUserProperty: (name: string, value: string) => send('property', name, { value }),
};
