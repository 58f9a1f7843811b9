import { expect, it } from 'vitest';
import { queryKeyOf } from './queryKeyOf';

it.each([
  [undefined, { PageNumber: 2 }],
  [{ owner: false }, { owner: false, PageNumber: 2, pageSize: 25, Query: undefined }],
])('%j and the further page %j are about the same', (first, further) => {
  expect(queryKeyOf(further)).toBe(queryKeyOf(first));
});

it.each([null, undefined, 'a', 0, { owner: false }, { owner: true }])('%j is about something of its own', (payload) => {
  const others = ['b', 1, { owner: null }];
  expect(others.map(queryKeyOf)).not.toContain(queryKeyOf(payload));
});
