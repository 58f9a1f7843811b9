import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as pause } from 'node:timers/promises';
import { badRequest, Reply } from './answers';
import { takeContractViolations } from './contract/applyContract';
import type { Switch, Switches } from './Feature';
import { allFeatures } from './features';
import { Query } from './Query';
import { resetWorld, worldOf } from './worlds';

/**
 * Commands for tests and for developers, at "/_control/…?theme=Velmora" or "/Velmora/_control/…". The default theme is
 * Demo. "/_control/" lists these and those of the features. Only this machine can use them.
 */
const switches: Switches = {
  /** Makes the next matching requests fail. "path" is a part of their address. Status 0 closes the connection. */
  'fail?path=&method=&status=500&times=1': ({ key }, query) => addFault(key, query, { status: query.number('status') }),
  /** Answers the next matching requests with status 200, `IsError` and this code. */
  'refuse?path=&method=&code=&message=&times=1': ({ key }, query) =>
    addFault(key, query, { code: query.text('code'), message: query.text('message') }),
  /** Delays the next matching requests, but not beyond `clear`. */
  'delay?path=&method=&ms=1000&times=1': ({ key }, query) => addFault(key, query, { ms: query.number('ms') }),
  /** Handles the next matching requests, but drops the responses. */
  'dropResponse?path=&method=&times=1': ({ key }, query) => addFault(key, query, { dropsResponse: true }),
  /** Handles the next matching requests, and confirms them with this status and without a body. */
  'confirm?path=&method=&status=204&times=1': ({ key }, query) =>
    addFault(key, query, { emptyStatus: query.number('status') }),
  /** Sends each list without rows as null, with the status 204 or as []. With all=true, no list has rows. */
  'emptyLists?as=null&all=false': ({ key }, query) =>
    void emptyLists.set(key, { as: query.text('as'), all: query.flag('all') }),
  /** Cancels all of the above. */
  clear: ({ key }) => void [faults, emptyLists].forEach((armed) => armed.delete(key)),
  /** Returns what the requests since the last call contained that server/contract/ doesn't list. */
  unknown: ({ key }) => takeContractViolations(key),
  /** Moves the tenant's clock, or resets it if no value is given. */
  'clock?minutes=0&hours=0&days=0'({ clock }, query) {
    const minutes = query.number('minutes') + query.number('hours') * 60 + query.number('days') * 24 * 60;
    clock.moved = minutes ? clock.moved + minutes * 60_000 : 0;
    return { now: new Date(clock.now()).toISOString() };
  },
  /** Sets the tenant's language. The app notices at the next sign-in or start. */
  'language?lang=tr-TR'({ tenant }, query) {
    tenant.lang = query.text('lang').startsWith('en') ? 'en-US' : 'tr-TR';
    return { lang: tenant.lang };
  },
  /** Resets the tenant's data. Users stay signed in, unless all=true. */
  'reset?all=false'({ key }, query) {
    faults.delete(key);
    emptyLists.delete(key);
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
  emptyStatus?: number;
}

const faults = new Map<string, Fault[]>();
const emptyLists = new Map<string, { as: string; all: boolean }>();

type Page = { PageNumber: number; Data?: unknown[] | null };

/** Applies `emptyLists` to the result of a request. */
export function applyEmptyLists(key: string, result: unknown): unknown {
  const { as, all } = emptyLists.get(key) ?? {};
  const page = typeof result === 'object' && result !== null && 'PageNumber' in result ? (result as Page) : null;
  const rows = Array.isArray(result) ? result : page && (page.Data ?? []);
  if (!as || !rows || (rows.length && !all)) return result;
  if (as === '204') return new Reply(204, '');
  if (as === 'null') return null;
  return page ? { PageNumber: page.PageNumber, Data: [] } : [];
}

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
  const [pattern, run] =
    allSwitches.find(([one]) => one.split('?')[0] === name) ?? badRequest(name, 'one of the switches at "/_control/"');
  const defaults = new URLSearchParams(pattern.split('?')[1]);
  return run(worldOf(key), new Query([...defaults, ...query])) ?? { done: true };
}

const faultsFor = (key: string, method: string, address: string) =>
  (faults.get(key) ?? []).filter(
    (fault) => fault.times > 0 && address.includes(fault.path) && (!fault.method || fault.method === method),
  );

const followsHandling = (fault: Fault) => !!(fault.dropsResponse ?? fault.emptyStatus);

/** Returns the `dropResponse` or `confirm` that applies to this request. */
export function responseFaultOf(key: string, method: string, address: string): Fault | undefined {
  const fault = faultsFor(key, method, address).find(followsHandling);
  if (fault) fault.times--;
  return fault;
}

/** Applies `delay`, `fail` and `refuse`. Resolves to true if this has answered the request. */
export async function applyFault(
  key: string,
  method: string,
  address: string,
  response: ServerResponse,
): Promise<boolean> {
  const due = faultsFor(key, method, address).filter((fault) => !followsHandling(fault));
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
  const messages = [ending.message || 'Simulated by a switch.'];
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

/** False if a page of another site has sent this request. */
export const isOwnCall = ({ headers }: IncomingMessage): boolean =>
  /^(same-origin|none)$/.test(String(headers['sec-fetch-site'] ?? 'none'));

/** Whether this machine has sent the request, and not a page of another site in its browser. */
export function isFromHere(request: IncomingMessage): boolean {
  const { socket, headers } = request;
  const address = socket.remoteAddress ?? '';
  const isLocal = address === '::1' || address.replace('::ffff:', '').startsWith('127.');
  // With DNS rebinding, another site's host name leads here, and its requests count as same-origin.
  const isByOwnName = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(headers.host ?? '');
  return isLocal && isByOwnName && isOwnCall(request);
}
