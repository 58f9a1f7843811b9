import type { IncomingMessage, ServerResponse } from 'node:http';
import { Refusal, type Query } from './router';
import { startAfresh, worldOf } from './world';
import { challenge } from './world/duels';
import { messageKinds, tell } from './world/messages';
import type { Person } from './world/people';
import { activityPlan, approveSale, declareSale } from './world/activities';

/**
 * Switches for tests and for trying things out, at "/_control/…?theme=Velmora" or "/Velmora/_control/…". They answer
 * this machine only. Without a theme they mean Demo.
 *
 *   fail?path=/api/Missions&status=500&times=1   the next matching calls fail (path: part of the address; status 0: no answer)
 *   refuse?path=…&code=4002&message=…&times=1    the next matching calls answer 200 with IsError and this code
 *   wait?path=…&ms=3000&times=1                  the next matching calls answer later
 *   clear                                        forgets all of the above
 *   code                                         the last one-time code, and to whom it went
 *   clock?minutes=90                             moves the firm's clock, days and hours likewise; without a value: back to now
 *   language?lang=en-US                          the firm's language, from the next sign-in or start on
 *   sell?user=ayse&activity=a1&count=5           somebody sells: missions, rankings and points follow
 *   tell?kind=notification&user=ayse&name=…&text=…&link=…   a new message, of any kind in world/messages.ts; without a user: to all
 *   duel?from=kemal&to=ayse                      somebody asks somebody for a duel
 *   support?text=…                               the firm answers the newest ticket
 *   sign-out?user=ayse                           ends somebody's sessions: the next start finds them over
 *   reset                                        the firm as on its first day; who is signed in stays so (all=true: nobody does)
 */
const switches: Record<string, (key: string, query: Query) => unknown> = {
  fail: (key, query) => arm(key, query, { status: query.has('status') ? query.number('status') : 500 }),
  refuse: (key, query) => arm(key, query, { code: query.text('code'), message: query.text('message') }),
  wait: (key, query) => arm(key, query, { ms: query.number('ms') || 1000 }),
  clear: (key) => traps.delete(key),
  code: (key) => worldOf(key).codes.last ?? {},
  clock(key, query) {
    const { clock } = worldOf(key);
    const minutes = query.number('minutes') + query.number('hours') * 60 + query.number('days') * 24 * 60;
    clock.moved = minutes ? clock.moved + minutes * 60_000 : 0;
    return { now: new Date(clock.now()).toISOString() };
  },
  language(key, query) {
    const { tenant } = worldOf(key);
    tenant.lang = query.text('lang').startsWith('en') ? 'en-US' : 'tr-TR';
    return { lang: tenant.lang };
  },
  sell(key, query) {
    const world = worldOf(key);
    const person = personNamed(key, query.text('user') || 'ayse');
    const activity = activityPlan(query.text('activity') || 'a1') ?? refuse('Nothing of this id is sold.');
    const sale = {
      activityUId: activity.uid,
      quantity: query.number('count') || 1,
      time: world.clock.now(),
      actorCode: null,
    };
    approveSale(world, declareSale(world, person, sale));
    return { done: true };
  },
  tell: (key, query) =>
    tell(worldOf(key), {
      kind: messageKinds.find((kind) => kind === (query.text('kind') || 'notification')) ?? refuse('There is no such kind.'),
      uid: query.has('user') ? personNamed(key, query.text('user')).uid : undefined,
      name: query.text('name') || 'Duyuru',
      text: query.text('text'),
      link: query.text('link') || undefined,
    }),
  duel(key, query) {
    const uid = (name: string, usual: string) => personNamed(key, query.text(name) || usual).uid;
    return { refused: challenge(worldOf(key), uid('from', 'kemal'), uid('to', 'ayse')) };
  },
  support(key, query) {
    const { topics, clock } = worldOf(key);
    const ticket = topics.topics.filter((topic) => topic.kind === 'TKT').sort((a, b) => b.begin - a.begin)[0];
    if (!ticket) return refuse('There is no ticket.');
    ticket.status = 'ANS';
    const text = query.text('text') || 'Mesajını aldık.';
    topics.posts.push({
      id: topics.posts.length + 1,
      topicId: ticket.id,
      uid: null,
      text,
      time: clock.now(),
      media: [],
      votes: new Set(),
    });
    return { answered: ticket.name };
  },
  'sign-out'(key, query) {
    worldOf(key).sessions.endFor(personNamed(key, query.text('user') || 'ayse').uid);
    return { done: true };
  },
  reset(key, query) {
    traps.delete(key);
    startAfresh(key, !query.flag('all'));
    return { done: true };
  },
};

interface Trap {
  path: string;
  method: string;
  times: number;
  status?: number;
  code?: string;
  message?: string;
  ms?: number;
}

const traps = new Map<string, Trap[]>();

function arm(key: string, query: Query, what: Partial<Trap>) {
  const trap: Trap = {
    path: query.text('path'),
    method: query.text('method').toUpperCase(),
    times: query.number('times') || 1,
    ...what,
  };
  traps.set(key, [...(traps.get(key) ?? []), trap]);
  return { armed: trap };
}

function refuse(reason: string): never {
  throw new Refusal(400, '400', reason);
}

function personNamed(key: string, userName: string): Person {
  return worldOf(key).people.all.find((person) => person.userName === userName) ?? refuse('Nobody has this user name.');
}

export function answerControl(key: string, name: string, query: Query): unknown {
  const found = Object.hasOwn(switches, name) ? switches[name] : undefined;
  return (found ?? refuse('There is no such switch.'))(key, query) ?? {};
}

/** Does to a call what a switch has ordered. True: it has had its answer. */
export async function interfere(
  key: string,
  method: string,
  address: string,
  response: ServerResponse,
): Promise<boolean> {
  const due = (traps.get(key) ?? []).filter(
    (trap) => trap.times > 0 && address.includes(trap.path) && (!trap.method || trap.method === method),
  );
  const waiting = due.find((trap) => trap.ms !== undefined);
  if (waiting) {
    waiting.times--;
    await new Promise((resolve) => setTimeout(resolve, waiting.ms));
  }
  const ending = due.find((trap) => trap.ms === undefined);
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

/** Pages of other sites are not this machine's owner, though the calls of its browser come from here. */
export function isFromHere({ socket, headers }: IncomingMessage): boolean {
  const address = socket.remoteAddress ?? '';
  const isLocal = address === '::1' || address.replace('::ffff:', '').startsWith('127.');
  // A foreign name can be made to lead here, and then its page would be no other site.
  const isByOwnName = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(headers.host ?? '');
  return isLocal && isByOwnName && /^(same-origin|none)$/.test(String(headers['sec-fetch-site'] ?? 'none'));
}
