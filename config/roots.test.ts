/*
 * Checks which navigation root a theme key gets when no root is wanted.
 */
import { expect, it } from 'vitest';
import { rootFor } from './roots';

it.each([
  ['Dunmar', 'V'],
  ['DunmarIfa', 'V'],
  ['VelmoraTest', 'T'],
  ['Demo', 'T'],
  ['Solvar', 'E'],
  ['Nobody', 'E'],
])('gives %s root %s', (themeKey, root) => {
  expect(rootFor(themeKey)).toBe(root);
});
