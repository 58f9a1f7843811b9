import { firstValueFrom, type Observable, of, Subject, throwError } from 'rxjs';
import { afterEach, expect, it, vi } from 'vitest';
import { syncStore } from '#/platform/syncStore';
import { ajax, RequestError } from './ajax';
import { withDuplicateCheck } from './withDuplicateCheck';

interface Message {
  Text: string;
  BeginTime: string;
}

/** A server that stores messages. `lost` lists what fails, in this order: first when sending, then when searching. */
function tryToSend(...lost: ('response' | 'request' | 'search' | 'refused search')[]) {
  const stored: string[] = [];
  const nextProblem = (...what: string[]) => (what.includes(lost[0] ?? '') ? lost.shift() : undefined);
  const connectionError = throwError(() => new Error('no connection'));
  const send = (text: string): Observable<string> => {
    const problem = nextProblem('response', 'request');
    if (problem !== 'request') stored.push(text);
    return problem ? connectionError : of('sent');
  };
  const find = (text: string): Observable<string | null> => {
    const problem = nextProblem('search', 'refused search');
    if (problem) return problem === 'search' ? connectionError : throwError(() => new RequestError({}, 403));
    return of(stored.includes(text) ? 'found' : null);
  };
  const start = () =>
    withDuplicateCheck<Message, string>(
      ({ Text }) => send(Text),
      ({ Text }) => find(Text),
    );
  let call = start();
  let attempts = 0;
  const press = (Text: string) =>
    firstValueFrom(call({ Text, BeginTime: `12:0${attempts++}` })).catch((error: Error) => error.message);
  /** Forgets what the app has in memory. */
  const restart = () => void (call = start());
  return { stored, press, restart };
}

const signIn = (sub: string) => ajax.setAuthorizationHeader(`Bearer head.${btoa(JSON.stringify({ sub }))}.signature`);

afterEach(() => {
  ajax.setAuthorizationHeader(null);
  syncStore.clear();
  vi.useRealTimers();
});

it.each([
  ['the response was lost', ['response', 'search'] as const, ['no connection', 'found'], 1],
  ['the request was lost', ['request', 'search'] as const, ['no connection', 'sent'], 1],
  [
    'the search fails twice',
    ['response', 'search', 'refused search'] as const,
    ['no connection', 'no connection', 'found'],
    1,
  ],
])('searches for an existing record before sending again: %s', async (_case, lost, results, count) => {
  const { stored, press } = tryToSend(...lost);
  for (const result of results) expect(await press('thanks')).toBe(result);
  expect(stored).toHaveLength(count);
  // After a response, the same text is a new message.
  expect(await press('thanks')).toBe('sent');
});

it.each([
  ['searches for an existing record', () => undefined, 'found', 1],
  ['sends again after an hour', () => vi.advanceTimersByTime(61 * 60_000), 'sent', 2],
  ['sends the message of another user', () => signIn('u2'), 'sent', 2],
  // The sign-out clears what the device has stored.
  ['sends again after a sign-out', () => syncStore.clear(), 'sent', 2],
])('%s after a restart', async (_what, happen, result, count) => {
  vi.useFakeTimers();
  signIn('u1');
  const { stored, press, restart } = tryToSend('response', 'search');
  await press('thanks');
  expect(syncStore.getString('SYSTEM/UNCONFIRMED')).not.toContain('thanks');
  restart();
  happen();
  expect(await press('thanks')).toBe(result);
  expect(stored).toHaveLength(count);
  restart();
  expect(await press('thanks')).toBe('sent');
});

it('sends even if the device can neither store nor read', async () => {
  signIn('u1');
  vi.spyOn(syncStore, 'getString').mockImplementation(() => {
    throw new Error('The disk is damaged');
  });
  expect(await tryToSend().press('thanks')).toBe('sent');
  vi.restoreAllMocks();
});

it('sends another payload without a search', async () => {
  const { stored, press } = tryToSend('response', 'search');
  await press('thanks');
  expect(await press('bravo')).toBe('sent');
  expect(stored).toEqual(['thanks', 'bravo']);
});

it('shares the response of an identical running request', () => {
  const sent: string[] = [];
  const response = new Subject<string>();
  const send = withDuplicateCheck<Message, string>(
    ({ Text }) => {
      sent.push(Text);
      return response;
    },
    () => of(null),
  );
  const responses: string[] = [];
  for (const [Text, BeginTime] of [
    ['thanks', '12:00'],
    ['thanks', '12:01'],
    ['bravo', '12:01'],
  ] as const) {
    send({ Text, BeginTime }).subscribe((response) => responses.push(`${Text} ${response}`));
  }
  response.next('sent');
  response.complete();
  expect(sent).toEqual(['thanks', 'bravo']);
  expect(responses).toEqual(['thanks sent', 'thanks sent', 'bravo sent']);
  send({ Text: 'thanks', BeginTime: '12:02' }).subscribe();
  expect(sent).toHaveLength(3);
});
