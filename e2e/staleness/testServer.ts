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

/** A morning in the middle of a month, so that nothing ends by chance while the tests run. */
const morning = new Date(2027, 2, 17, 10, 30);

const theme = buildThemeKey();
const server = createBackEnd();
const send = globalThis.fetch;
let address = '';
let underway = 0;

async function waitedFor<T>(answer: Promise<T>): Promise<T> {
  underway++;
  return answer.finally(() => underway--);
}

/** Every call of the application goes to the back end in this process, wherever it would look for one. */
function fetchHere(input: Parameters<typeof fetch>[0], init?: RequestInit): Promise<Response> {
  const { pathname, search } = new URL(String(input));
  return waitedFor(callInProcess(server, pathname + search, init));
}

/** Until nothing is on its way any more, and nothing has followed from it. */
export async function settled(): Promise<void> {
  for (let quietTurns = 0; quietTurns < 4; quietTurns = underway ? 0 : quietTurns + 1) {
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

/** What was reported as an error since this was last emptied: of a step that fails nobody hears otherwise. */
export const consoleErrors: string[] = [];

/** Turns one of the switches that "/_control/" lists. */
export const control = (name: string, values: Record<string, string | number> = {}): unknown =>
  handleControl(theme, name, new Query(Object.entries(values).map(([key, value]) => [key, String(value)])));

export async function startTestServer(): Promise<void> {
  // Each call is logged, and there are thousands.
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  vi.spyOn(console, 'error').mockImplementation((...words) => void consoleErrors.push(words.join(' ')));
  // Pages keep this process busy for longer than a connection may be idle otherwise, and the next call would be cut off.
  server.keepAliveTimeout = 0;
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  globalThis.fetch = fetchHere;
}

export function stopTestServer(): void {
  globalThis.fetch = send;
  server.closeAllConnections();
  server.close();
}

/** Somebody who uses the application. Managers may look at a team of theirs, or at a member of it. */
export interface TestUser {
  username: string;
  views?: 'team' | 'member';
}

/** The firm as on its first morning, and the application of somebody who has just signed in. */
export async function resetApp({ username, views }: TestUser): Promise<void> {
  vi.useFakeTimers({ toFake: ['Date'], now: morning });
  control('reset');
  syncStore.clear();
  resetScreenStores();
  managerChoice.set({ isManagerMode: false });
  ajax.setAuthorizationHeader(await signIn(username));
  // A session outlasts its token. Whoever finds that out asks for one new token together with all others.
  let renewal: Promise<string> | null = null;
  ajax.renewAuthorization = async () => {
    renewal ??= waitedFor(signIn(username)).finally(() => (renewal = null));
    ajax.setAuthorizationHeader(await renewal);
    return ajax.authorization;
  };
  loadRoles();
  await settled();
  if (views) await lookAt(views);
}

async function lookAt(whom: 'team' | 'member'): Promise<void> {
  const [team] = await sendRequest(myOrganizationAction.loadCurrentUserTeams);
  managerChoice.set({ isManagerMode: true });
  managerChoice.set({ team });
  if (whom === 'team' || !team) return;
  const members = await sendRequest(myOrganizationAction.loadTeamMembers, { ManagedPartyUId: team.PartyUId });
  managerChoice.set({ member: members[1] });
}

/** The clocks of the firm and of the device go on together. */
export function advanceTime(ms: number): void {
  vi.setSystemTime(Date.now() + ms);
}
