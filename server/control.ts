import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as pause } from 'node:timers/promises';
import { badRequest } from './answers';
import { takeContractViolations } from './contract/applyContract';
import type { Switch, Switches } from './Feature';
import { allFeatures } from './features';
import { Query } from './Query';
import { resetWorld, worldOf } from './worlds';

/**
 * Switches for tests and for trying things out, at "/_control/…?theme=Velmora" or "/Velmora/_control/…". They answer
 * this machine only. Without a theme they mean Demo. "/_control/" lists them all; these are for any call, and features
 * add their own.
 */
const switches: Switches = {
  /** The next matching calls fail. "path" is a part of the address; status 0: no answer. */
  'fail?path=&method=&status=500&times=1': ({ key }, query) => addFault(key, query, { status: query.number('status') }),
  /** The next matching calls answer 200 with IsError and this code. */
  'refuse?path=&method=&code=&message=&times=1': ({ key }, query) =>
    addFault(key, query, { code: query.text('code'), message: query.text('message') }),
  /** The next matching calls answer later, or as soon as all this is forgotten. */
  'delay?path=&method=&ms=1000&times=1': ({ key }, query) => addFault(key, query, { ms: query.number('ms') }),
  /** The next matching calls are carried out, and their answers get lost. */
  'dropResponse?path=&method=&times=1': ({ key }, query) => addFault(key, query, { dropsResponse: true }),
  /** Forgets all of the above. */
  clear: ({ key }) => faults.delete(key),
  /** What was sent since this was last asked and stands in no table of server/contract. */
  unknown: ({ key }) => takeContractViolations(key),
  /** Moves the firm's time; without a value, back to now. */
  'clock?minutes=0&hours=0&days=0'({ clock }, query) {
    const minutes = query.number('minutes') + query.number('hours') * 60 + query.number('days') * 24 * 60;
    clock.moved = minutes ? clock.moved + minutes * 60_000 : 0;
    return { now: new Date(clock.now()).toISOString() };
  },
  /** The firm's language, from the next sign-in or start on. */
  'language?lang=tr-TR'({ tenant }, query) {
    tenant.lang = query.text('lang').startsWith('en') ? 'en-US' : 'tr-TR';
    return { lang: tenant.lang };
  },
  /** The firm as on its first day. Who is signed in stays so, unless all=true. */
  'reset?all=false'({ key }, query) {
    faults.delete(key);
    resetWorld(key, !query.flag('all'));
  },
};

interface Fault {
  path: string;
  method: string;
  times: number;
  status?: number;
  code?: string;
  message?: string;
  ms?: number;
  dropsResponse?: true;
}

const faults = new Map<string, Fault[]>();

function addFault(key: string, query: Query, what: Partial<Fault>) {
  const fault: Fault = {
    path: query.text('path'),
    method: query.text('method').toUpperCase(),
    times: query.number('times'),
    ...what,
  };
  faults.set(key, [...(faults.get(key) ?? []), fault]);
  return { armed: fault };
}

const allSwitches = [switches, ...allFeatures.map((feature) => feature.switches ?? {})].flatMap(Object.entries<Switch>);

export function handleControl(key: string, name: string, query: Query): unknown {
  if (!name) return allSwitches.map(([pattern]) => pattern);
  const [pattern, turn] =
    allSwitches.find(([one]) => one.split('?')[0] === name) ??
    badRequest(name, 'one of the switches that "/_control/" lists');
  const usual = new URLSearchParams(pattern.split('?')[1]);
  return turn(worldOf(key), new Query([...usual, ...query])) ?? { done: true };
}

const faultsFor = (key: string, method: string, address: string) =>
  (faults.get(key) ?? []).filter(
    (fault) => fault.times > 0 && address.includes(fault.path) && (!fault.method || fault.method === method),
  );

/** Whether a switch has ordered that the answer to a call never arrives. */
export function isResponseDropped(key: string, method: string, address: string): boolean {
  const losing = faultsFor(key, method, address).find((fault) => fault.dropsResponse);
  if (losing) losing.times--;
  return !!losing;
}

/** Does to a call what a switch has ordered. True: it has had its answer. */
export async function applyFault(
  key: string,
  method: string,
  address: string,
  response: ServerResponse,
): Promise<boolean> {
  const due = faultsFor(key, method, address).filter((fault) => !fault.dropsResponse);
  const waiting = due.find((fault) => fault.ms !== undefined);
  if (waiting) {
    waiting.times--;
    const end = Date.now() + (waiting.ms ?? 0);
    while (Date.now() < end && faults.get(key)?.includes(waiting)) await pause(20);
  }
  const ending = due.find((fault) => fault.ms === undefined);
  if (!ending) return false;
  ending.times--;
  if (ending.status === 0) {
    response.destroy();
    return true;
  }
  const messages = [ending.message || 'Ordered by a switch.'];
  const body =
    ending.status === undefined
      ? { IsError: true, ErrorCode: ending.code ?? '', ErrorMessages: messages }
      : { ErrorCode: String(ending.status), ErrorMessages: messages };
  response.writeHead(ending.status ?? 200, {
    'Content-Type': 'application/json',
    'Access-Control-Allow-Origin': '*',
  });
  response.end(JSON.stringify(body));
  return true;
}

/** Whether no other site's page has made somebody's browser send this. */
export const isOwnCall = ({ headers }: IncomingMessage): boolean =>
  /^(same-origin|none)$/.test(String(headers['sec-fetch-site'] ?? 'none'));

/** Pages of other sites are not this machine's owner, though the calls of its browser come from here. */
export function isFromHere(request: IncomingMessage): boolean {
  const { socket, headers } = request;
  const address = socket.remoteAddress ?? '';
  const isLocal = address === '::1' || address.replace('::ffff:', '').startsWith('127.');
  // A foreign name can be made to lead here, and then its page would be no other site.
  const isByOwnName = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(headers.host ?? '');
  return isLocal && isByOwnName && isOwnCall(request);
}
