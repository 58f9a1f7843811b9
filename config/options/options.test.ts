/*
 * Checks the real option tables through `optionsOf`: which selector wins for an account, and that
 * the tables merge without loss. Changing a tenant's row can therefore require a change here.
 */
import { ids } from '../ids';
import { readdirSync } from 'node:fs';
import { expect, it } from 'vitest';
import { optionsOf } from '.';

it.each([
  ['Walkthrough', ['Zarel', 'ZarelPVY', 'Lumbek', 'Velmora', 'VelmoraTest']],
  ['LoginUsername', ['PoC', 'Demo', 'Hollisbrand', 'HollisbrandTest']],
  ['LoginMail', ['TuvWendax', 'TuvWendaxTest']],
  ['LoginSSO', ['Orvik']],
  ['Login', ['SolvarPre', 'Solvar', 'Dunmar', 'DunmarIfa', 'Grantopa', 'Test', 'Test2']],
])('signs in with the route %s at %j', (route, themeKeys) => {
  // The set merges equal routes, so a single theme key with another route fails the case.
  expect(new Set(themeKeys.map((themeKey) => optionsOf({ themeKey }).signInRoute))).toEqual(new Set([route]));
});

it.each([
  ['Demo', ids.demo, 'missions'],
  ['Demo', null, 'missions'],
  ['Velmora', ids.velmora, 'targets'],
  ['TuvWendax', ids.tuvWendax, 'journeys'],
  ['Lumbek', ids.velmora, 'tiles'],
])('gives %s with tenant id %s the home block "%s"', (themeKey, tenantId, block) => {
  expect(optionsOf({ themeKey, tenantId }).homeBlocks).toContain(block);
});

// `Dunmar` and `OrvikTest` get true through their firm's key, `DunmarIfa` has its own false, and
// `Demo` falls back to `others`.
it('prefers the value of a theme key to that of its firm', () => {
  const named = ['Dunmar', 'DunmarIfa', 'OrvikTest', 'Demo'].map(
    (themeKey) => optionsOf({ themeKey }).namesCalculation,
  );
  expect(named).toEqual([true, false, true, false]);
});

it('selects a tenant by theme key and app id', () => {
  // Has to equal `settings.zarelSecondAppId`, which the row of `givesAdvice` uses. `ZarelPVY`
  // fails despite this id, as the row's theme has no asterisk.
  const appId = 1702;
  const accounts = [
    { themeKey: 'Zarel', appId },
    { themeKey: 'Zarel', appId: 1701 },
    { themeKey: 'ZarelPVY', appId },
  ];
  expect(accounts.map((account) => optionsOf(account).givesAdvice)).toEqual([true, false, false]);
});

it('defines each option exactly once', async () => {
  const files = readdirSync(import.meta.dirname).filter((file) => !file.endsWith('.test.ts'));
  const tables = await Promise.all(files.map((file) => import(/* @vite-ignore */ `${import.meta.dirname}/${file}`)));
  const names = tables
    .flatMap((table) => Object.entries(table as Record<string, object>))
    .flatMap(([name, rows]) => (name.endsWith('Options') ? Object.keys(rows) : []));
  // A name in two tables occurs twice on the left but once among the merged keys. A table that
  // `index.ts` doesn't spread adds names only on the left.
  expect(names.sort()).toEqual(Object.keys(optionsOf({ themeKey: '' })).sort());
});
