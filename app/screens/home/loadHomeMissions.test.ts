/*
 * Checks which key homeMissionKey gives, and that the tenant's number, the theme or the shell
 * alone is enough for null.
 */
import { expect, it } from 'vitest';
import { homeMissionKey } from './loadHomeMissions';

it.each([
  ['T', 'Demo', 100, 'HomeMission'],
  ['T', 'Demo', null, 'HomeMission'],
  ['T', 'Velmora', 470, 'HomeMissions'],
  ['T', 'TuvWendax', 390, null],
  ['T', 'Lumbek', 600, null],
  ['E', 'Solvar', 105, null],
])('the home of shell %s under %s for tenant %s shows %s', (root, theme, tenantId, key) => {
  expect(homeMissionKey(root, theme, tenantId)).toBe(key);
});
