import { expect, test } from 'vitest';
import { optionsOf } from '#/config/options';
import { offersDuels } from './offersDuels';

// Tests run as TuvWendax, which has the tabbed root.
test.each([
  ['has a tab for them', { themeKey: 'Demo', tenantId: 100 }, true],
  ['has a tile for them', { themeKey: 'TuvWendax', tenantId: 390 }, true],
  ['has a card for them', { themeKey: 'Velmora', tenantId: 470 }, true],
  ['has none of these', { themeKey: 'Hollisbrand', tenantId: 600 }, false],
])('says whether a tenant offers duels that %s', (_title, account, expected) => {
  expect(offersDuels(optionsOf(account))).toBe(expected);
});
