import { expect, it } from 'vitest';
import { ajax } from '#/data/core';
import { linkTarget } from './linkTarget';

const now = new Date('2026-01-02T12:05:00').getTime();

it.each([
  ['brellium://duels/profile', '2026-01-02T12:00:01', 'duel'],
  ['brellium://duels', '2026-01-02T12:10:00', 'duel'],
  ['brellium://Duels', '2026-01-02T12:00:00', 'expired'],
  ['brellium://duels', undefined, 'expired'],
  ['brellium://PROFILE', undefined, 'profile'],
  ['https://a.test/profile', undefined, 'other'],
  [`${ajax.getBaseUrl()}/duels/42`, '2026-01-02T12:00:01', 'duel'],
])('maps the link %s with the time %s to "%s"', (link, begin, target) => {
  expect(linkTarget(link, begin, now)).toBe(target);
});
