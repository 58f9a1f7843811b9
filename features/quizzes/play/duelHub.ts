import { type HubConnection, HubConnectionBuilder, HttpTransportType } from '@microsoft/signalr';
import { BehaviorSubject, filter, firstValueFrom, timer } from 'rxjs';
import { ajax, type SliceApi, combineUrls, createSimpleAction, invalidateTags, PexaLog } from '#/data/core';
import type { Form, FormAnswer, Id } from '#/data/records';
import { allowSleep, keepAwake } from '#/platform/keepAwake';
import { atom } from '#/platform/atom';
import { activeRouteName } from '#/ui-kit/navigation';
import { themeConst } from '#/ui-kit/theme';
import { beginGame, transition, currentGame } from './duel/game';
import { hubEvents } from './duel/hubEvents';
import { endGame } from './playActions';

export interface ConversationMessage {
  FormId: Id;
  ConversationId: Id;
}

interface Connection {
  hub: HubConnection;
  /** True while something can be sent. Completes when the connection is lost for good. */
  isConnected: BehaviorSubject<boolean>;
}

/** The connection is back after a short loss. The server doesn't repeat everything that was missed. */
export const connectionRestored = createSimpleAction<void>('DUELHUB/LINEISBACK');

let connection: Connection | null = null;
/** The screen that has connected last. */
let listener: SliceApi | null = null;

/** The server doesn't respond. This often ends by itself. */
export const isConnectionSilent = atom(false);
let silence: ReturnType<typeof setTimeout> | undefined;
const maxSilenceMs = 3000;
/** After this time, give up a silent connection: a new one opens quickly. */
const giveUpAfterMs = 5000;
/** A dead connection reports no error, and the next question would never come. So ping the server after a pause. */
const maxPauseMs = 4000;

/** Without a response, treats the connection as lost, long before the device notices. */
function startSilenceTimer(withinMs = maxSilenceMs): void {
  clearTimeout(silence);
  if (!connection) return;
  silence = setTimeout(() => {
    isConnectionSilent.set(true);
    silence = setTimeout(dropConnection, giveUpAfterMs);
  }, withinMs);
}

/** Does what SignalR does after its own, longer timeout: it reconnects. */
function dropConnection() {
  if (connection?.isConnected.value) connection.hub['serverTimeout']();
}

function restartSilenceTimer() {
  clearTimeout(silence);
  isConnectionSilent.set(false);
  if (connection) silence = setTimeout(ping, maxPauseMs);
}

/** If the server doesn't know this method, its error is a sign of life, too. */
function ping() {
  const pinged = connection;
  if (!pinged?.isConnected.value) return;
  startSilenceTimer();
  const handleEvent = () => connection === pinged && pinged.isConnected.value && restartSilenceTimer();
  pinged.hub.invoke('Ping').then(handleEvent, handleEvent);
}

/** The only SignalR connection, for duels and live quizzes. The screen that has connected last gets its events. */
export const duelHub = {
  /** Sends events to this screen. Returns a function that disconnects, unless another screen has connected since. */
  connect(api: SliceApi, form: Partial<Form> | null): () => void {
    listener = api;
    beginGame(form);
    connection ??= open();
    // First let the screen finish setting up its store.
    queueMicrotask(handleQueuedEvents);
    return () => {
      if (listener === api) close();
    };
  },
  /** Also true during a short loss of the connection. */
  isOpen: () => connection !== null,
  /** Rejects if the server refuses the answer. */
  answer: (answer: FormAnswer) => send('QuestionAnswer', answer),
  reportReady: (formId: Id) => send('UserDuelReady', formId),
  /** Resolves once the server has handled it. */
  leave: (formId: Id) => send('UserDuelCancel', formId),
  say: (message: ConversationMessage) => send('SendMessage', message),
};

const holder = 'duel';
const retryAfterMs = [0, 1000, 2000, 5000, 10_000, 10_000];
/** The server sends a keep-alive message every 15 seconds. Without any for this long, the connection is lost. */
const silenceMs = 60_000;
/**
 * The same while connecting. After a network change, the old network may accept a request, or even a connection, and never
 * respond. The next attempt uses the new one.
 */
const maxAnswerMs = 10_000;

function open(): Connection {
  keepAwake(holder);
  const token = new HubToken();
  const nextDelay = (retryCount: number, error: Error) => {
    const delayMs = retryAfterMs[retryCount] ?? null;
    // Try a new token at once. If the server refuses that, too, give up in the end.
    return token.noteFailure(error) && delayMs !== null ? 0 : delayMs;
  };
  const hub = new HubConnectionBuilder()
    .withUrl(combineUrls(ajax.getBaseUrl(), '/api/quizhub'), {
      transport: HttpTransportType.WebSockets,
      accessTokenFactory: () => token.current(),
      // The token identifies the user. With cookies, browsers would require a CORS header that no other request needs.
      withCredentials: false,
      timeout: maxAnswerMs,
      // SignalR's types hide this option.
      ...{ WebSocket: HubSocket },
    })
    .withAutomaticReconnect({
      nextRetryDelayInMilliseconds: ({ previousRetryCount, retryReason }) => nextDelay(previousRetryCount, retryReason),
    })
    .withServerTimeout(maxAnswerMs)
    .withKeepAliveInterval(15_000)
    .configureLogging({ log: (_level, text) => PexaLog.log(withoutToken(text)) })
    .build();
  const opened: Connection = { hub, isConnected: new BehaviorSubject(false) };
  for (const event of Object.keys(hubEvents)) {
    // Ignore what still arrives while the connection is closing.
    hub.on(event, (...values: never[]) => connection === opened && handleEvent(event, values));
  }
  const handleReconnecting = () => {
    hub.serverTimeoutInMilliseconds = maxAnswerMs;
    opened.isConnected.next(false);
    if (connection === opened) startSilenceTimer(0);
  };
  const handleConnected = () => {
    hub.serverTimeoutInMilliseconds = silenceMs;
    opened.isConnected.next(true);
    if (connection === opened) restartSilenceTimer();
  };
  const handleReconnected = () => {
    handleConnected();
    if (connection === opened && transition('reconnected') === 'searching') listener?.set(connectionRestored);
  };
  hub.onreconnecting(handleReconnecting);
  hub.onreconnected(handleReconnected);
  hub.onclose(() => handleConnectionLost(opened));
  /** Repeats the first connection, as SignalR does with later ones. */
  const start = async (retryCount = 0): Promise<void> => {
    try {
      await hub.start();
    } catch (error) {
      const delayMs = nextDelay(retryCount, error as Error);
      if (delayMs === null) throw error;
      handleReconnecting();
      await firstValueFrom(timer(delayMs));
      // The user may have left.
      if (connection !== opened) throw error;
      return start(retryCount + 1);
    }
    if (retryCount) handleReconnected();
    else handleConnected();
  };
  start().catch((error: Error) => {
    PexaLog.log(`error connection ${withoutToken(error.message)}`);
    handleConnectionLost(opened);
  });
  return opened;
}

const queuedEvents: [event: string, values: never[]][] = [];

function handleEvent(event: string, values: never[]) {
  restartSilenceTimer();
  queuedEvents.push([event, values]);
  handleQueuedEvents();
}

/** True while the screen of a newly found duel is opening. Events wait for it. */
function isScreenOpening(): boolean {
  const { state, hasScreen } = currentGame();
  return state === 'met' && !hasScreen && activeRouteName() === 'Quiz';
}

function handleQueuedEvents() {
  while (queuedEvents.length && !isScreenOpening()) {
    const [event, values] = queuedEvents.shift()!;
    try {
      if (listener) hubEvents[event]?.(listener, ...values);
    } catch {
      PexaLog.log(`Could not handle the event "${event}".`);
    }
  }
}

const withoutToken = (text: string) => text.replace(/(access_token=)[^&\s'"]+/g, '$1…');

/** Gives up if the server neither accepts nor refuses the connection. SignalR would wait forever, even to stop. */
class HubSocket extends WebSocket {
  // On phones, SignalR also passes headers.
  constructor(...request: ConstructorParameters<typeof WebSocket>) {
    super(...request);
    setTimeout(() => {
      if (this.readyState !== WebSocket.CONNECTING) return;
      this.dispatchEvent(new Event('close'));
      // Android ignores `close()` until the connection is open.
      this.onopen = () => this.close();
      this.close();
    }, maxAnswerMs);
  }
}

/** The user's token, renewed once the server has refused it. */
class HubToken {
  private refused: string | null = null;

  async current(): Promise<string> {
    const known = ajax.authorization;
    const valid = known && known === this.refused ? await ajax.renewAuthorization(known) : known;
    return valid?.split(' ')[1] ?? '';
  }

  /** Returns true if another token may help. */
  noteFailure(error: Error): boolean {
    const isRefusal = /\b401\b/.test(error.message) && this.refused !== ajax.authorization;
    if (isRefusal) this.refused = ajax.authorization;
    return isRefusal;
  }
}

/** Waits until a short loss of the connection is over, and repeats a call that was lost with it. */
async function send(method: string, value: unknown, isAgain = false): Promise<void> {
  const { hub, isConnected } = connection ?? {};
  if (!hub || !isConnected) throw new Error('The duel hub is not connected.');
  // Without a loss, send at once: `close` waits for what has been sent before.
  if (!isConnected.value) await firstValueFrom(isConnected.pipe(filter(Boolean)));
  const call = hub.invoke<void>(method, value);
  sending = Promise.allSettled([sending, call]);
  startSilenceTimer();
  try {
    await call;
  } catch (error) {
    if (!isConnected.value) return send(method, value, true);
    // A repeated call is refused if the first one got through, or if it comes too late. Other events tell the user.
    if (!isAgain) throw error;
  } finally {
    // A refusal is a sign of life, too.
    if (isConnected.value) restartSilenceTimer();
  }
}

let sending: Promise<unknown> = Promise.resolve();
const maxGoodbyeMs = 2000;

function close() {
  const closing = connection;
  connection = null;
  listener = null;
  if (!closing) return;
  transition('leaving');
  queuedEvents.length = 0;
  restartSilenceTimer();
  allowSleep(holder);
  themeConst.NotificationRef?.hideDuelNotification();
  // The last message may say that the user leaves the duel, so send it before closing.
  const goodbye = new Promise((resolve) => setTimeout(resolve, maxGoodbyeMs));
  void Promise.race([sending, goodbye])
    .then(() => closing.hub.stop())
    .finally(() => {
      closing.isConnected.complete();
      // The game has changed the duel requests, the forms and the user's points.
      invalidateTags('duels', 'forms', 'balance');
    });
}

/** The connection couldn't be opened or restored. */
function handleConnectionLost(lost: Connection) {
  lost.isConnected.complete();
  if (connection !== lost) return;
  listener?.set(endGame, 'disconnected');
  close();
}
