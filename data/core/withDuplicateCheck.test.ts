import { firstValueFrom, type Observable, of, Subject, throwError } from 'rxjs';
import { expect, it } from 'vitest';
import { RequestError } from './ajax';
import { withDuplicateCheck } from './withDuplicateCheck';

interface Message {
  Text: string;
  BeginTime: string;
}

/** A server that stores messages. `lost` lists what fails, in this order: first when sending, then when searching. */
function tryToSend(...lost: ('answer' | 'request' | 'search' | 'refused search')[]) {
  const kept: string[] = [];
  const take = (...what: string[]) => (what.includes(lost[0] ?? '') ? lost.shift() : undefined);
  const noLine = throwError(() => new Error('no line'));
  const send = (text: string): Observable<string> => {
    const problem = take('answer', 'request');
    if (problem !== 'request') kept.push(text);
    return problem ? noLine : of('sent');
  };
  const find = (text: string): Observable<string | null> => {
    const problem = take('search', 'refused search');
    if (problem) return problem === 'search' ? noLine : throwError(() => new RequestError({}, 403));
    return of(kept.includes(text) ? 'found' : null);
  };
  const call = withDuplicateCheck<Message, string>(
    ({ Text }) => send(Text),
    ({ Text }) => find(Text),
  );
  let attempts = 0;
  const press = (Text: string) =>
    firstValueFrom(call({ Text, BeginTime: `12:0${attempts++}` })).catch((error: Error) => error.message);
  return { kept, press };
}

it.each([
  ['the response was lost', ['answer', 'search'] as const, ['no line', 'found'], 1],
  ['the request was lost', ['request', 'search'] as const, ['no line', 'sent'], 1],
  ['the search fails twice', ['answer', 'search', 'refused search'] as const, ['no line', 'no line', 'found'], 1],
])('searches for an existing record before sending again: %s', async (_case, lost, ends, count) => {
  const { kept, press } = tryToSend(...lost);
  for (const end of ends) expect(await press('thanks')).toBe(end);
  expect(kept).toHaveLength(count);
  // After a response, the same text is a new message.
  expect(await press('thanks')).toBe('sent');
});

it('sends another payload without a search', async () => {
  const { kept, press } = tryToSend('answer', 'search');
  await press('thanks');
  expect(await press('bravo')).toBe('sent');
  expect(kept).toEqual(['thanks', 'bravo']);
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
  const heard: string[] = [];
  for (const [Text, BeginTime] of [
    ['thanks', '12:00'],
    ['thanks', '12:01'],
    ['bravo', '12:01'],
  ] as const) {
    send({ Text, BeginTime }).subscribe((response) => heard.push(`${Text} ${response}`));
  }
  response.next('sent');
  response.complete();
  expect(sent).toEqual(['thanks', 'bravo']);
  expect(heard).toEqual(['thanks sent', 'thanks sent', 'bravo sent']);
  send({ Text: 'thanks', BeginTime: '12:02' }).subscribe();
  expect(sent).toHaveLength(3);
});
