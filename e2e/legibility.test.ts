/*
 * Runs the axe accessibility checker on the home screen and seven other screens of three themes.
 * Each test signs in once, visits the screens in turn and gathers the violations in one list, so
 * that a single failure names every affected element.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { AxeResults } from 'axe-core';
import { expect, test } from 'vitest';
import { usePhones } from './harness';

const openPhone = usePhones();
const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');
const pages = ['Missions', 'Forms', 'Profile', 'Market', 'Feedback', 'TransactionDetail', 'Leaderboard'];

// Overlays stand beside the page's landmark, and browsers let the keyboard scroll by themselves.
const rules = { region: { enabled: false }, 'scrollable-region-focusable': { enabled: false } };

// One firm for each shell.
test.each(['Demo', 'Solvar', 'Dunmar'])('Whoever sees badly or nothing can use the pages of %s', async (theme) => {
  const phone = await openPhone(theme);
  await phone.startAs('ayse');
  const found: string[] = [];
  // The empty name stands for the home screen, which is already open after signing in.
  for (const page of ['', ...pages]) {
    if (page) await phone.open(page);
    await phone.settle();
    // Evaluating the source text defines the global axe in the page, which the next call uses.
    await phone.page.evaluate(axe);
    const { violations } = await phone.page.evaluate(
      (options) => (globalThis as unknown as { axe: { run(options: object): Promise<AxeResults> } }).axe.run(options),
      { rules, resultTypes: ['violations'] },
    );
    found.push(...violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${page || 'Home'}: ${help}: ${html}`)));
  }
  expect(found).toEqual([]);
});
