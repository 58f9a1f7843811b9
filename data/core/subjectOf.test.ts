import { expect, it } from 'vitest';
import { subjectOf } from './subjectOf';

it.each([
  [undefined, { PageNumber: 2 }],
  [{ owner: false }, { owner: false, PageNumber: 2, pageSize: 25, Query: undefined }],
])('%j and the further page %j are about the same', (first, further) => {
  expect(subjectOf(further)).toBe(subjectOf(first));
});

it.each([null, undefined, 'a', 0, { owner: false }, { owner: true }])('%j is about something of its own', (payload) => {
  const others = ['b', 1, { owner: null }];
  expect(others.map(subjectOf)).not.toContain(subjectOf(payload));
});
