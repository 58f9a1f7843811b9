import { expect, it } from 'vitest';
import { queryKeyOf } from './queryKeyOf';

const keyOf = (payload: unknown) => queryKeyOf('LOAD', payload);

it.each([
  [undefined, { PageNumber: 2 }],
  [{ owner: false }, { owner: false, PageNumber: 2, pageSize: 25, Query: undefined }],
])('gives %j and its later page %j the same key', (first, further) => {
  expect(keyOf(further)).toBe(keyOf(first));
});

it.each([null, undefined, 'a', 0, { owner: false }, { owner: true }])('gives %j a key of its own', (payload) => {
  const others = ['b', 1, { owner: null }];
  expect(others.map(keyOf)).not.toContain(keyOf(payload));
});
