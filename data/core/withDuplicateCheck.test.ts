import { firstValueFrom, NEVER, type Observable, of, Subject, throwError } from 'rxjs';
import { afterEach, expect, it, vi } from 'vitest';
import { ajax, RequestError } from './ajax';
import { withDuplicateCheck } from './withDuplicateCheck';

interface Message {
  Text: string;
  BeginTime: string;
}
interface Response {
  Id?: number;
}
/** A fault of the request, of its response, of the id in there, or of the search. */
type Problem = 'request' | 'response' | 'late' | 'refused' | 'no id' | 'search' | 'search refused' | 'none';

const fail = (status?: number) =>
  throwError(() => (status ? new RequestError({}, status) : new Error('Connection lost')));

/** A server that stores messages. Each request and each search takes the next problem. */
function tryToSend(...problems: Problem[]) {
  const stored: Message[] = [];
  /** Stored only when the app has already given up. */
  const late: Message[] = [];
  const send = withDuplicateCheck<Message, Response>(
    (message): Observable<Response> => {
      const problem = problems.shift();
      if (problem === 'refused') {
        stored.push(...late.splice(0));
        return fail(429);
      }
      if (problem === 'late') late.push(message);
      else if (problem !== 'request') stored.push(message);
      if (problem === 'no id') return of({});
      return problem && problem !== 'none' ? fail() : of({ Id: stored.length });
    },
    ({ Text, BeginTime }) => {
      const problem = problems.shift();
      if (problem?.startsWith('search')) return fail(problem === 'search refused' ? 403 : undefined);
      const Id = stored.findIndex((one) => one.Text === Text && one.BeginTime === BeginTime) + 1;
      return of(Id ? { Id } : null);
    },
    ({ Id }) => !!Id,
  );
  let minute = 10;
  /** Resolves with the id of the message, or with what the user reads. */
  const press = (Text = 'Tamam') =>
    firstValueFrom(send({ Text, BeginTime: `2026-12-29T12:${minute++}:00` })).then(
      ({ Id }) => Id ?? 'no id',
      (error: unknown) => (error instanceof RequestError ? 'refused' : 'unknown'),
    );
  return { press, stored };
}

afterEach(() => {
  ajax.setAuthorizationHeader(null);
  vi.useRealTimers();
});

it.each<[string, Problem[], (number | string)[]]>([
  ['sends the same text again after a response', [], [1, 2, 3]],
  ['finds what a lost response has created, and then sends the same text again', ['response', 'none'], [1, 2]],
  ['sends again what the server has never got', ['request'], ['unknown', 1, 2]],
  ['searches again if the search fails', ['response', 'search', 'search refused'], ['unknown', 'unknown', 1, 2]],
  ['finds the first attempt when the second is refused', ['late', 'none', 'none', 'refused'], ['unknown', 1, 2]],
  [
    'remembers the first attempt after a refusal',
    ['late', 'none', 'none', 'refused', 'search'],
    ['unknown', 'refused', 1, 2],
  ],
  ['searches for an id that the response lacks', ['no id', 'none'], [1, 2]],
  ['never sends a confirmed message again to learn its id', ['no id', 'search', 'search'], ['no id', 'no id', 1, 2]],
])('%s', async (_title, problems, results) => {
  const { press, stored } = tryToSend(...problems);
  for (const result of results) expect(await press()).toBe(result);
  expect(stored).toHaveLength(Number(results.at(-1)));
});

it('reports an unknown outcome if the search takes too long', async () => {
  vi.useFakeTimers();
  const send = withDuplicateCheck<string, Response>(
    () => fail(),
    () => NEVER,
  );
  const failure = expect(firstValueFrom(send('Tamam'))).rejects.toThrow('Connection lost');
  await vi.advanceTimersByTimeAsync(20_000);
  await failure;
});

const signIn = (sub: string) => ajax.setAuthorizationHeader(`Bearer head.${btoa(JSON.stringify({ sub }))}.signature`);

it.each([
  ['another text', 'Teşekkürler', () => undefined],
  ['the same text after five minutes', 'Tamam', () => vi.advanceTimersByTime(5 * 60_000 + 1)],
  ["another user's message", 'Tamam', () => signIn('u2')],
])('sends %s without a search after a lost response', async (_what, text, happen) => {
  vi.useFakeTimers();
  signIn('u1');
  const { press, stored } = tryToSend('response', 'search');
  await press();
  happen();
  expect(await press(text)).toBe(2);
  expect(stored).toHaveLength(2);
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
    ['thanks', '2026-12-29T12:00:00'],
    ['thanks', '2026-12-29T12:01:00'],
    ['bravo', '2026-12-29T12:01:00'],
  ] as const) {
    send({ Text, BeginTime }).subscribe((response) => responses.push(`${Text} ${response}`));
  }
  response.next('sent');
  response.complete();
  expect(sent).toEqual(['thanks', 'bravo']);
  expect(responses).toEqual(['thanks sent', 'thanks sent', 'bravo sent']);
  send({ Text: 'thanks', BeginTime: '2026-12-29T12:02:00' }).subscribe();
  expect(sent).toHaveLength(3);
});
