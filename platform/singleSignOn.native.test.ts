import { afterEach, expect, it, vi } from 'vitest';
import { singleSignOn } from './singleSignOn.native';

const phone = vi.hoisted(() => ({
  link: null as string | null,
  secrets: new Map<string, string>(),
  requests: 0,
  // Never resolves, as if Android had ended the app meanwhile.
  prompt: (_state: string): Promise<object> => new Promise(() => undefined),
}));
vi.mock('./secureStore', () => ({
  secureStore: {
    get: async (key: string) => phone.secrets.get(key) ?? null,
    set: async (key: string, value: string) => phone.secrets.set(key, value),
    remove: async (key: string) => phone.secrets.delete(key),
  },
}));
vi.mock('expo-linking', () => ({ getLinkingURL: () => phone.link, clearInitialURL: () => (phone.link = null) }));
vi.mock('expo-web-browser', () => ({}));
const app = vi.hoisted(() => ({ state: 'active', change: (_state: string) => {} }));
vi.mock('./appState', () => ({
  currentAppState: () => app.state,
  onAppStateChange: (listener: typeof app.change) => {
    app.change = listener;
    return () => undefined;
  },
}));
vi.mock('expo-auth-session', () => ({
  AuthRequest: class {
    state = phone.requests++ ? `asked ${phone.requests}` : 'asked';
    codeVerifier = 'verifier';
    makeAuthUrlAsync = async () => '';
    promptAsync = () => phone.prompt(this.state);
  },
}));
afterEach(() => vi.unstubAllGlobals());

const issuer = 'https://firm.example/idm';
const config = { issuer, clientId: 'app', clientSecret: '', redirectUrl: 'brellium://oauthredirect', scopes: [] };

const provide = () =>
  vi.stubGlobal('fetch', async (_address: string, { body }: RequestInit = {}) => {
    const isRedeemed = new URLSearchParams(String(body)).get('code_verifier') === 'verifier';
    return Response.json(body ? isRedeemed && { access_token: 'a' } : { issuer, token_endpoint: `${issuer}/token` });
  });

it.each([
  ['finishes an authorization', 'brellium://oauthredirect?code=c&state=asked', { accessToken: 'a' }],
  ['returns null if the user has gone back', 'brellium://oauthredirect?error=access_denied&state=asked', null],
  ['ignores the response to another request', 'brellium://oauthredirect?code=c&state=other', null],
  ['ignores other links', 'brellium://badges', null],
])('%s after a restart', async (_title, link, result) => {
  provide();
  void singleSignOn.authorize(config);
  await vi.waitFor(() => expect(phone.secrets.size).toBe(1));
  phone.link = link;
  const answer = await singleSignOn.takePendingResult(config);
  expect(answer && { accessToken: answer.accessToken }).toEqual(result);
  expect(await singleSignOn.takePendingResult(config)).toBeNull();
  phone.secrets.clear();
});

it("accepts the response of the provider's page after the user has left and reopened it", async () => {
  provide();
  const pages: string[] = [];
  // Android shows the page that is already open, even if the request is for another one.
  phone.prompt = async (state) => {
    if (pages.push(state) === 1) return { type: 'dismiss' };
    return pages[0] === state ? { type: 'success', params: { code: 'c' } } : { type: 'error', params: {} };
  };
  expect(await singleSignOn.authorize(config)).toEqual({});
  expect(await singleSignOn.authorize(config)).toMatchObject({ accessToken: 'a' });
  await singleSignOn.authorize(config).catch(() => undefined);
  expect(pages[2]).not.toBe(pages[0]);
});

it("opens the provider's page only while the app is active", async () => {
  provide();
  phone.prompt = vi.fn(async () => ({ type: 'cancel' }));
  app.state = 'background';
  const result = singleSignOn.authorize(config);
  await vi.waitFor(() => expect(phone.secrets.size).toBe(1));
  expect(phone.prompt).not.toHaveBeenCalled();
  app.change('active');
  expect(await result).toEqual({});
  expect(phone.prompt).toHaveBeenCalledOnce();
});
