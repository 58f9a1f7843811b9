import { expect, it } from 'vitest';
import { rootFor } from './roots';

it.each([
  ['Dunmar', 'V'],
  ['DunmarIfa', 'V'],
  ['VelmoraTest', 'T'],
  ['Demo', 'T'],
  ['Solvar', 'E'],
  ['Nobody', 'E'],
])('%s gets the shell %s', (themeKey, root) => {
  expect(rootFor(themeKey)).toBe(root);
});
