import { type HubConnection, HubConnectionBuilder, HttpTransportType } from '@microsoft/signalr';
import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';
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
  /** Whether something can be sent. It ends when the connection is lost for good. */
  isConnected: BehaviorSubject<boolean>;
}

/** A short loss of the connection is over. What has happened meanwhile, the server tells to some only. */
export const connectionRestored = createSimpleAction<void>('DUELHUB/LINEISBACK');

let connection: Connection | null = null;
/** The page that has asked for it last. */
let listener: SliceApi | null = null;

/** The server has been asked for something, and nothing comes from it. This often ends by itself. */
export const isConnectionSilent = atom(false);
let silence: ReturnType<typeof setTimeout> | undefined;
const maxSilenceMs = 3000;
/** By then a line that has died without a word is worth giving up: a new one comes about at once. */
const givenUpAfterMs = 5000;
/** A line can die without a word, and the next question wouldn't come: after a pause, the server is asked for a sign. */
const maxPauseMs = 4000;

/** Without a sign of the server, the connection counts as lost long before the device notices it. */
function startSilenceTimer(withinMs = maxSilenceMs): void {
  clearTimeout(silence);
  if (!connection) return;
  silence = setTimeout(() => {
    isConnectionSilent.set(true);
    silence = setTimeout(dropConnection, givenUpAfterMs);
  }, withinMs);
}

/** As the library itself does after a longer silence: it begins to look for a way back. */
function dropConnection() {
  if (connection?.isConnected.value) connection.hub['serverTimeout']();
}

function restartSilenceTimer() {
  clearTimeout(silence);
  isConnectionSilent.set(false);
  if (connection) silence = setTimeout(ping, maxPauseMs);
}

/** That the server knows no such method is as good an answer as any. */
function ping() {
  const pinged = connection;
  if (!pinged?.isConnected.value) return;
  startSilenceTimer();
  const handleEvent = () => connection === pinged && pinged.isConnected.value && restartSilenceTimer();
  pinged.hub.invoke('Ping').then(handleEvent, handleEvent);
}

/** The live connection that duels and live quizzes are played over. There is one, for whoever asked for it last. */
export const duelHub = {
  /** The page hears it from now on. Returns the function that closes it, unless it has gone to another page. */
  connect(api: SliceApi, form: Partial<Form> | null): () => void {
    listener = api;
    beginGame(form);
    connection ??= open();
    // Once the page has told its store what it is about.
    queueMicrotask(handleMissedEvents);
    return () => {
      if (listener === api) close();
    };
  },
  /** Also during a short loss, which ends by itself. */
  isOpen: () => connection !== null,
  /** Fails where the server refuses it. */
  answer: (answer: FormAnswer) => send('QuestionAnswer', answer),
  sayReady: (formId: Id) => send('UserDuelReady', formId),
  /** Ends once the rival's side knows. */
  leave: (formId: Id) => send('UserDuelCancel', formId),
  say: (message: ConversationMessage) => send('SendMessage', message),
};

const holder = 'duel';
const retryAfterMs = [0, 1000, 2000, 5000, 10_000, 10_000];
/** The server gives a sign of life every 15 seconds. Who hears nothing for so long has lost it without noticing. */
const silenceMs = 60_000;
const maxAnswerMs = 10_000;

function open(): Connection {
  keepAwake(holder);
  const token = new HubToken();
  const hub = new HubConnectionBuilder()
    .withUrl(combineUrls(ajax.getBaseUrl(), '/api/quizhub'), {
      transport: HttpTransportType.WebSockets,
      accessTokenFactory: () => token.current(),
      // The token says who it is. With cookies, browsers ask for a permission that no other request needs.
      withCredentials: false,
      // A phone's old network may take the request in and never answer. The next one goes out over the new network.
      timeout: maxAnswerMs,
    })
    .withAutomaticReconnect({
      nextRetryDelayInMilliseconds({ previousRetryCount, retryReason }) {
        token.noteFailure(retryReason);
        return retryAfterMs[previousRetryCount] ?? null;
      },
    })
    .withServerTimeout(silenceMs)
    .withKeepAliveInterval(15_000)
    .configureLogging({ log: (_level, text) => PexaLog.log(withoutToken(text)) })
    .build();
  const opened: Connection = { hub, isConnected: new BehaviorSubject(false) };
  for (const event of Object.keys(hubEvents)) {
    // What still arrives while it closes concerns nobody.
    hub.on(event, (...values: never[]) => connection === opened && handleEvent(event, values));
  }
  hub.onreconnecting(() => {
    opened.isConnected.next(false);
    if (connection === opened) startSilenceTimer(0);
  });
  hub.onreconnected(() => {
    opened.isConnected.next(true);
    if (connection !== opened) return;
    restartSilenceTimer();
    if (transition('lineBack') === 'searching') listener?.set(connectionRestored);
  });
  hub.onclose(() => lose(opened));
  const start = async () => {
    await hub.start();
    opened.isConnected.next(true);
    if (connection === opened) restartSilenceTimer();
  };
  start()
    .catch((error: Error) => (token.noteFailure(error) ? start() : Promise.reject(error)))
    .catch((error: Error) => {
      PexaLog.log(`error connection ${withoutToken(error.message)}`);
      lose(opened);
    });
  return opened;
}

const unheard: [event: string, values: never[]][] = [];

function handleEvent(event: string, values: never[]) {
  restartSilenceTimer();
  unheard.push([event, values]);
  handleMissedEvents();
}

/** What comes while the page of a duel that was just found is being opened waits for that page. */
function isPageComing(): boolean {
  const { state, hasScreen } = currentGame();
  return state === 'met' && !hasScreen && activeRouteName() === 'Quiz';
}

function handleMissedEvents() {
  while (unheard.length && !isPageComing()) {
    const [event, values] = unheard.shift()!;
    try {
      if (listener) hubEvents[event]?.(listener, ...values);
    } catch {
      PexaLog.log(`The event "${event}" is not what it should be.`);
    }
  }
}

const withoutToken = (text: string) => text.replace(/(access_token=)[^&\s'"]+/g, '$1…');

/** The signed-in person's token, renewed once the server has refused it. */
class HubToken {
  private refused: string | null = null;

  async current(): Promise<string> {
    const known = ajax.authorization;
    const valid = known && known === this.refused ? await ajax.renewAuthorization(known) : known;
    return valid?.split(' ')[1] ?? '';
  }

  /** True where another token may help. */
  noteFailure(error: Error): boolean {
    const isRefusal = /\b401\b/.test(error.message) && this.refused !== ajax.authorization;
    if (isRefusal) this.refused = ajax.authorization;
    return isRefusal;
  }
}

/** A short loss of the connection is waited out, and what got lost with it is said again. */
async function send(method: string, value: unknown, isAgain = false): Promise<void> {
  const { hub, isConnected } = connection ?? {};
  if (!hub || !isConnected) throw new Error('There is no connection.');
  await firstValueFrom(isConnected.pipe(filter(Boolean)));
  const call = hub.invoke<void>(method, value);
  sending = Promise.allSettled([sending, call]);
  startSilenceTimer();
  try {
    await call;
  } catch (error) {
    if (!isConnected.value) return send(method, value, true);
    // It may be refused because it had got through, or has come too late, of which people hear otherwise.
    if (!isAgain) throw error;
  } finally {
    // A refusal, too, says that the server is there.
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
  unheard.length = 0;
  restartSilenceTimer();
  allowSleep(holder);
  themeConst.NotificationRef?.hideDuelNotification();
  // Somebody who leaves a duel says so in the last moment.
  const goodbye = new Promise((resolve) => setTimeout(resolve, maxGoodbyeMs));
  void Promise.race([sending, goodbye])
    .then(() => closing.hub.stop())
    .finally(() => {
      closing.isConnected.complete();
      // A duel that was left or played to its end is no request any more, and has paid, as a live quiz has.
      invalidateTags('duels', 'forms', 'balance');
    });
}

/** It did not come about, or could not be brought back. */
function lose(lost: Connection) {
  lost.isConnected.complete();
  if (connection !== lost) return;
  listener?.set(endGame, 'lineGone');
  close();
}
