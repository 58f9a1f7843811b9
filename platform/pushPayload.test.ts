import { expect, test } from 'vitest';
import { backgroundPayloadOf, payloadOf } from './pushPayload';

const url = 'brellium://duels/7';

test('a notification leads to the same page on both kinds of phone', () => {
  const texts = { title: 'Duel', body: 'Ayşe invites you' };
  const onAndroid = payloadOf({ title: null, body: null, data: { ...texts, url } }, { type: 'push' });
  const aps = { alert: texts };
  const onApple = payloadOf({ ...texts, data: null }, { type: 'push', payload: { aps, url } });
  const inBrackets = payloadOf({ ...texts, data: undefined }, { type: 'push', remoteMessage: { data: { url } } });
  expect([onAndroid, inBrackets]).toEqual(Array(2).fill({ ...texts, url }));
  expect(onApple).toEqual({ ...texts, url, aps });
});

test('a notification in the background is understood with a body of words, of data and without one', () => {
  const body = 'Ayşe invites you';
  expect(backgroundPayloadOf({ dataString: body, body, url })).toEqual({ body, url });
  expect(backgroundPayloadOf({ dataString: JSON.stringify({ url }), body: JSON.stringify({ url }) })).toEqual({ url });
  expect(backgroundPayloadOf({ dataString: null, url })).toEqual({ url });
});
