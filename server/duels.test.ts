/*
 * Tests duels from outside, with HTTP requests and real SignalR connections to a running back end.
 * A Device records what the hub sends, and its hears method waits for an event or finds it in the
 * record. The helper meet brings two users to an accepted duel with both connected, and start goes
 * on to the first question; most tests begin with one of them. Requests to control change what a
 * client can't, such as the clock or a broken connection. The list of devices is shared, so that
 * all of them are stopped after each test.
 */
import { once } from 'node:events';
import { connect } from 'node:net';
import { HttpTransportType, type HubConnection, HubConnectionBuilder, LogLevel } from '@microsoft/signalr';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import type { DuelInvitation, Form, FormQuestion, LeaderboardEntry, Result } from '#/data/records';
import { runBackEnd } from './testClient';

const { origin, signIn, send, get, control } = runBackEnd();

type Heard = [event: string, ...values: unknown[]];
/**
 * SignalR drops events that have no handler. An event missing from this list is never recorded,
 * and a test that expects its absence would pass for the wrong reason.
 */
const events = [
  'duel_ready',
  'duel_start',
  'question',
  'answer_stats',
  'timeout_userconnection',
  'duel_done',
  'receive_message',
];

/** A device that is connected to the hub, and records the events that it receives. */
class Device {
  /**
   * In order of arrival, and kept for the whole test, so hears also finds events that came before
   * it was called.
   */
  readonly heard: Heard[] = [];
  /**
   * One callback for each hears that is still waiting. All of them run on each event and remove
   * themselves once they have found theirs.
   */
  private readonly waiting = new Set<() => void>();

  /**
   * Handlers are registered here, before connect starts the hub, because the back end may send
   * events as soon as the connection is open.
   */
  private constructor(readonly hub: HubConnection) {
    for (const event of events) {
      hub.on(event, (...values: unknown[]) => {
        this.heard.push([event, ...values]);
        this.waiting.forEach((look) => look());
      });
    }
  }

  static async connect(token: string): Promise<Device> {
    const hub = new HubConnectionBuilder()
      .withUrl(`${origin()}/Demo/api/quizhub`, {
        transport: HttpTransportType.WebSockets,
        accessTokenFactory: () => token,
      })
      .configureLogging(LogLevel.None)
      .build();
    const device = new Device(hub);
    // Added before the start, so that the hub is also stopped when starting it fails.
    devices.push(device);
    await hub.start();
    return device;
  }

  /** Resolves to the values of the first event with this name, or of a later one. */
  hears(event: string, time = 0): Promise<unknown[]> {
    return new Promise((resolve) => {
      const look = () => {
        // The time counts from 0: hears('question', 1) waits for the second question. If it never
        // comes, the promise stays pending and the test runs into its timeout.
        const found = this.heard.filter(([name]) => name === event)[time];
        if (!found) return;
        this.waiting.delete(look);
        resolve(found.slice(1));
      };
      // Added before the first look. The other way round, a look that succeeds at once would be
      // added after it had removed itself, and would stay in the set.
      this.waiting.add(look);
      look();
    });
  }
}

let devices: Device[] = [];
beforeEach(() => control('reset'));
afterEach(async () => {
  await Promise.all(devices.map(({ hub }) => hub.stop()));
  devices = [];
});

/** Connects two users who have agreed on a duel. */
async function meet() {
  // The second user invites and the first one accepts. Both connect only after that, so duel_ready
  // reaches them as they arrive.
  const [ayse, kemal] = await Promise.all([signIn('ayse'), signIn('kemal')]);
  await control('duel?from=kemal&to=ayse');
  const [request] = await get<DuelInvitation[]>('/api/Duel/Requests', ayse);
  const { body } = await send('PATCH', `/api/Duel/Requests?partyUId=${request?.Party?.PartyUId}`, { token: ayse });
  // Failures are reported in the body, so the answer is checked here, where the cause is still
  // clear, rather than by a later wait that times out.
  expect((body as Result).IsError).toBe(false);
  const [one, other] = await Promise.all([Device.connect(ayse), Device.connect(kemal)]);
  // The form's ID is the first value of the event. Waiting for both devices ensures that neither
  // is still connecting when the test goes on.
  const [FormId] = await one.hears('duel_ready');
  await other.hears('duel_ready');
  return { FormId, ayse, kemal, one, other };
}

async function start() {
  const duel = await meet();
  // The question is expected only after both players have said that they are ready.
  for (const { hub } of [duel.one, duel.other]) await hub.invoke('UserDuelReady', duel.FormId);
  const [text] = await duel.one.hears('question');
  return { ...duel, question: JSON.parse(text as string) as FormQuestion };
}

/**
 * Relies on the leaderboard being sorted, with the winner in its first row.
 */
const winnerOf = async (FormId: unknown, token: string) =>
  (await get<LeaderboardEntry[]>(`/api/Users/Current/Forms/${FormId}/Leaderboard`, token))[0]?.Party?.Name;

test('sends both answers once the second one has arrived', async () => {
  const { FormId, question, one, other } = await start();
  expect(await other.hears('question')).toEqual(await one.hears('question'));
  const optionIds = question.QuestionOptions?.map((option) => option.QuestionOptionId) ?? [];
  const answer = (OptionId: unknown) => ({
    FormId,
    QuestionId: question.QuestionId,
    AnswerType: 'ANS',
    OptionIds: [OptionId],
  });
  await one.hub.invoke('QuestionAnswer', answer(optionIds[0]));
  // The call above resolves when the hub has dealt with the first answer, so statistics sent too
  // early would normally be in the record by now.
  expect(one.heard.map(([event]) => event)).not.toContain('answer_stats');
  await other.hub.invoke('QuestionAnswer', answer(optionIds[1]));
  const [text] = await one.hears('answer_stats');
  const { PartyAnswers } = JSON.parse(text as string) as { PartyAnswers: { AnswerOptionIds: unknown[] }[] };
  // The first player's device gets the opponent's answer first and its own second, although its
  // own was given earlier.
  expect(PartyAnswers.map((party) => party.AnswerOptionIds)).toEqual([[optionIds[1]], [optionIds[0]]]);
  await one.hears('question', 1);
});

test('lets the opponent win when a player leaves', async () => {
  const { FormId, ayse, one, other } = await start();
  // An ID sent as text is refused and must leave the duel running, or the valid call below would
  // have nothing to end.
  await expect(other.hub.invoke('UserDuelCancel', String(FormId))).rejects.toThrow('a number');
  await other.hub.invoke('UserDuelCancel', FormId);
  // The one who stays gets status 4, the one who leaves gets 0. The tests below use 4 in the same
  // way.
  expect(await one.hears('duel_done')).toEqual(['{"Status":4}']);
  expect(await other.hears('duel_done')).toEqual(['{"Status":0}']);
  expect(await winnerOf(FormId, ayse)).toMatch(/^Ayşe/);
});

test('continues on the second device when the first one leaves', async () => {
  const { FormId, ayse, one, other } = await start();
  const tablet = await Device.connect(ayse);
  // Leaving on the tablet must not count as giving up while the user's first device is connected.
  // If it did, that device would hear a lost duel first, not status 4.
  await tablet.hub.invoke('UserDuelCancel', FormId);
  await tablet.hub.stop();
  await other.hub.invoke('UserDuelCancel', FormId);
  expect(await one.hears('duel_done')).toEqual(['{"Status":4}']);
});

test('reports the end of the duel after a reconnection', async () => {
  const { FormId, kemal, one } = await start();
  await control('disconnect?user=kemal&ms=0');
  // Shows that the back end has noticed the lost connection, so the duel really ends while the
  // second player is away.
  await one.hears('timeout_userconnection');
  await one.hub.invoke('UserDuelCancel', FormId);
  const again = await Device.connect(kemal);
  expect(await again.hears('duel_done')).toEqual(['{"Status":4}']);
});

test('sends the current question after a reconnection', async () => {
  const { kemal, one, question } = await start();
  await control('disconnect?user=kemal&ms=0');
  const [seconds] = await one.hears('timeout_userconnection');
  // The event carries the seconds that are left for a return. More than 15 leaves enough time for
  // the new connection below.
  expect(seconds).toBeGreaterThan(15);
  const again = await Device.connect(kemal);
  expect(JSON.parse((await again.hears('question'))[0] as string)).toMatchObject({ QuestionId: question.QuestionId });
  expect(one.heard.map(([event]) => event)).not.toContain('duel_done');
});

test('matches two connected players from the pool', async () => {
  const [ayse, kemal, selin] = await Promise.all([signIn('ayse'), signIn('kemal'), signIn('selin')]);
  const enter = (token: string) => send('POST', '/api/Duel/Pool', { token, body: { FormDefinitionId: 901 } });
  // This player enters the pool and then disconnects. The two who come later have to be matched
  // with each other, not with somebody who has gone.
  const gone = await Device.connect(selin);
  await enter(selin);
  await gone.hub.stop();
  const [one, other] = await Promise.all([Device.connect(ayse), Device.connect(kemal)]);
  await Promise.all([enter(ayse), enter(kemal)]);
  const [FormId, parties] = await one.hears('duel_ready');
  expect((await other.hears('duel_ready'))[0]).toBe(FormId);
  expect(parties).toContain('Kemal');
});

test('continues on another device when a connection dies unnoticed', async () => {
  const { FormId, kemal, one, other } = await start();
  // On a busy machine, the first player has already waited for the second one.
  one.heard.length = 0;
  await control('silence?user=kemal');
  // The silence comes before the stop, as this is about a connection whose end the back end does
  // not notice. The phone then has to take over without a warning to the opponent.
  await other.hub.stop();
  const phone = await Device.connect(kemal);
  await phone.hears('question');
  expect(one.heard.map(([event]) => event)).not.toContain('timeout_userconnection');
  await control('slow?user=kemal&ms=300');
  // The event has to reach the phone through the delay of 300 ms. The limit of 280 below leaves
  // some room for inexact timers.
  const leftAt = Date.now();
  await one.hub.invoke('UserDuelCancel', FormId);
  expect(await phone.hears('duel_done')).toEqual(['{"Status":4}']);
  expect(Date.now() - leftAt).toBeGreaterThan(280);
});

test('rejects users who are not signed in', async () => {
  // The hub never starts, but it is in the list of devices, and stopping it afterwards does no
  // harm.
  await expect(Device.connect('nobody')).rejects.toThrow(/401/);
});

test('closes WebSockets with malformed requests or messages', async () => {
  const token = await signIn('ayse');
  const { hostname, port } = new URL(origin());
  const ask = (path: string) => {
    // A plain TCP connection, because a WebSocket client would not send such requests. They ask
    // for an upgrade but leave out the key that the handshake requires.
    const line = connect(Number(port), hostname);
    line.write(`GET ${path} HTTP/1.1\r\nHost: a\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n`);
    return line;
  };
  const [answer] = (await once(ask('//'), 'data')) as [Buffer];
  expect(String(answer)).toMatch(/^HTTP\/1.1 400/);
  const refused = ask('/Demo/api/quizhub');
  await once(refused, 'data');
  // Ends the connection with a reset instead of a normal close, so that the back end meets a
  // socket error.
  refused.resetAndDestroy();

  const said = { protocol: 'json' };
  // Three cases: null in place of the handshake, null after it, and a call whose target can't be
  // turned into a string because its toString is a number. Type 7 is SignalR's close message,
  // which ends the last case even if the call before it is ignored.
  for (const messages of [[null], [said, null], [said, { type: 1, target: { toString: 1 } }, { type: 7 }]]) {
    const socket = new WebSocket(`${origin()}/Demo/api/quizhub?access_token=${token}`);
    await once(socket, 'open');
    // SignalR ends each JSON message with this character, so several can travel in one frame.
    socket.send(messages.map((message) => `${JSON.stringify(message)}\u001e`).join(''));
    await once(socket, 'close');
  }
});

test('gives both players time to join an accepted duel', async () => {
  const [ayse] = await Promise.all([signIn('ayse'), signIn('kemal')]);
  const accepted = async () => (await get<DuelInvitation[]>('/api/Duel/Requests', ayse)).map(({ Status }) => Status);
  await control('duel?from=kemal&to=ayse');
  const [request] = await get<DuelInvitation[]>('/api/Duel/Requests', ayse);
  await control('clock?minutes=9');
  await send('PATCH', `/api/Duel/Requests?partyUId=${request?.Party?.PartyUId}`, { token: ayse });
  // The minutes add up. The request is accepted at minute 9, still waits at 18, when it would have
  // expired without the acceptance, and is gone at 27.
  await control('clock?minutes=9');
  expect(await accepted()).toEqual(['WTG']);
  await control('clock?minutes=9');
  expect(await accepted()).toEqual([]);
  await control('clock');
});

test('refuses to accept an expired request', async () => {
  const [ayse] = await Promise.all([signIn('ayse'), signIn('kemal')]);
  await control('duel?from=kemal&to=ayse');
  const [request] = await get<DuelInvitation[]>('/api/Duel/Requests', ayse);
  await control('clock?minutes=11');
  const { body } = await send('PATCH', `/api/Duel/Requests?partyUId=${request?.Party?.PartyUId}`, { token: ayse });
  // Comes before the assertion, so it also runs when that one fails.
  await control('clock');
  expect(body).toMatchObject({ IsError: true, ErrorCode: 9032 });
});

test('sends the questions of a live quiz only to its players', async () => {
  // Otherwise the back end would play for them.
  const [selin = ''] = await Promise.all(['selin', 'ayse', 'kemal'].map((name) => signIn(name)));
  const { BeginTime = '' } = await get<Form>('/api/Users/Current/Forms/3034', selin);
  // Rounded up to whole minutes, so that the quiz has begun: a start in 9.2 minutes moves the
  // clock by 10.
  await control(`clock?minutes=${Math.ceil((Date.parse(BeginTime) - Date.now()) / 60_000)}`);
  await control('join?user=selin&form=3034');
  const player = await Device.connect(selin);
  await player.hears('question');
  // The two meet while the quiz is running, but never say that they are ready. A question on their
  // devices could therefore only come from the quiz.
  const { one, other } = await meet();
  await control('clock');
  for (const { heard } of [one, other]) expect(heard.map(([event]) => event)).not.toContain('question');
});

test('removes the notification about a waiting opponent when the duel begins', async () => {
  const news = async (token: string) => JSON.stringify(await get('/api/Users/Current/Notifications', token));
  const { FormId, kemal, one, other } = await meet();
  expect(await news(kemal)).toContain('Rakibin bekliyor');
  for (const { hub } of [one, other]) await hub.invoke('UserDuelReady', FormId);
  // The first question is the sign that the duel has begun; before it, the notification may still
  // be there.
  await one.hears('question');
  expect(await news(kemal)).not.toContain('Rakibin bekliyor');
});
