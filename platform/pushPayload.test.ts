import { expect, test } from 'vitest';
import { backgroundPayloadOf, payloadOf } from './pushPayload';

const url = 'brellium://duels/7';

test('reads the same message from notifications on Android and iOS', () => {
  const texts = { title: 'Duel', body: 'Ayşe invites you' };
  const onAndroid = payloadOf({ title: null, body: null, data: { ...texts, url } }, { type: 'push' });
  const aps = { alert: texts };
  const onApple = payloadOf({ ...texts, data: null }, { type: 'push', payload: { aps, url } });
  const inBrackets = payloadOf({ ...texts, data: undefined }, { type: 'push', remoteMessage: { data: { url } } });
  expect([onAndroid, inBrackets]).toEqual(Array(2).fill({ ...texts, url }));
  expect(onApple).toEqual({ ...texts, url, aps });
});

test('reads background messages with text, with JSON and without a body', () => {
  const body = 'Ayşe invites you';
  expect(backgroundPayloadOf({ dataString: body, body, url })).toEqual({ body, url });
  expect(backgroundPayloadOf({ dataString: JSON.stringify({ url }), body: JSON.stringify({ url }) })).toEqual({ url });
  expect(backgroundPayloadOf({ dataString: null, url })).toEqual({ url });
});
