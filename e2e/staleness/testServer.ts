import type { AddressInfo } from 'node:net';
import { setImmediate as nextTurn } from 'node:timers/promises';
import { vi } from 'vitest';
import { buildThemeKey } from '#/config/theme-key';
import { settings } from '#/config/settings';
import { ajax, resetScreenStores } from '#/data/core';
import { myOrganizationAction } from '#/data/organization';
import { syncStore } from '#/platform/syncStore';
import { handleControl } from '#/server/control';
import { createBackEnd } from '#/server/createServer';
import { Query } from '#/server/Query';
import { loadRoles } from '#/shell/drawer/drawerStore';
import { managerChoice } from '#/shell/manager/managerChoice';
import '#/ui-kit/screenHandle';
import { sendRequest } from './sendRequest';
import { callInProcess } from './callInProcess';

/** A morning in the middle of a month, so that no period ends while the tests are running. */
const morning = new Date(2027, 2, 17, 10, 30);

const theme = buildThemeKey();
const server = createBackEnd();
const send = globalThis.fetch;
let address = '';
let pendingRequests = 0;

async function trackRequest<T>(answer: Promise<T>): Promise<T> {
  pendingRequests++;
  return answer.finally(() => pendingRequests--);
}

/** Sends all requests of the app to the back end in this process. */
function fetchInProcess(input: Parameters<typeof fetch>[0], init?: RequestInit): Promise<Response> {
  const { pathname, search } = new URL(String(input));
  return trackRequest(callInProcess(server, pathname + search, init));
}

/** Resolves when no request is pending, and no responses have led to further ones. */
export async function settled(): Promise<void> {
  for (let quietTurns = 0; quietTurns < 4; quietTurns = pendingRequests ? 0 : quietTurns + 1) {
    await new Promise((resolve) => setTimeout(resolve, 0));
    await nextTurn();
  }
}

async function signIn(username: string): Promise<string> {
  const answer = await send(`${address}/${theme}/idm/connect/token`, {
    method: 'POST',
    body: new URLSearchParams({
      client_id: settings.clientId,
      client_secret: settings.clientSecret,
      grant_type: 'password',
      scope: 'pexa_id pexa_ad pres offline_access',
      username,
      password: 'Parola1',
    }),
  });
  const { access_token: token } = (await answer.json()) as { access_token: string };
  return `Bearer ${token}`;
}

/** The logged errors, also those of failed epics. `checkScreens` empties the list. */
export const consoleErrors: string[] = [];

/** Calls a back end switch. */
export const control = (name: string, values: Record<string, string | number> = {}): unknown =>
  handleControl(theme, name, new Query(Object.entries(values).map(([key, value]) => [key, String(value)])));

export async function startTestServer(): Promise<void> {
  // The app logs each of the thousands of requests.
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  vi.spyOn(console, 'error').mockImplementation((...words) => void consoleErrors.push(words.join(' ')));
  // This process may be busy for longer than the timeout, which would then close the connection during a request.
  server.keepAliveTimeout = 0;
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  globalThis.fetch = fetchInProcess;
}

export function stopTestServer(): void {
  globalThis.fetch = send;
  server.closeAllConnections();
  server.close();
}

/** A user of the app. Managers may view one of their teams, or a member of it. */
export interface TestUser {
  username: string;
  views?: 'team' | 'member';
}

/** Resets the back end's data and the app, and signs a user in. */
export async function resetApp({ username, views }: TestUser): Promise<void> {
  vi.useFakeTimers({ toFake: ['Date'], now: morning });
  control('reset');
  syncStore.clear();
  resetScreenStores();
  managerChoice.set({ isManagerMode: false });
  ajax.setAuthorizationHeader(await signIn(username));
  // Tokens expire before the session does. All requests that notice this share one refresh.
  let renewal: Promise<string> | null = null;
  ajax.renewAuthorization = async () => {
    renewal ??= trackRequest(signIn(username)).finally(() => (renewal = null));
    ajax.setAuthorizationHeader(await renewal);
    return ajax.authorization;
  };
  loadRoles();
  await settled();
  if (views) await viewParty(views);
}

async function viewParty(whom: 'team' | 'member'): Promise<void> {
  const [team] = await sendRequest(myOrganizationAction.loadCurrentUserTeams);
  managerChoice.set({ isManagerMode: true });
  managerChoice.set({ team });
  if (whom === 'team' || !team) return;
  const members = await sendRequest(myOrganizationAction.loadTeamMembers, { ManagedPartyUId: team.PartyUId });
  managerChoice.set({ member: members[1] });
}

/** Advances the clocks of the server and of the device. */
export function advanceTime(ms: number): void {
  vi.setSystemTime(Date.now() + ms);
}
