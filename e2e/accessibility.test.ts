/*
 * Runs axe-core inside the app's pages and checks two things that it measures itself: how text
 * sits in a field, and the color of icons. The axe tests bring a phone to a screen, wait for its
 * content, and add what `findProblems` returns to one list. They compare that list with an empty
 * one only at the end, so a failure shows the problems of all the screens visited.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { AxeResults } from 'axe-core';
import { expect, test } from 'vitest';
import { agreeOnDuel } from './agreeOnDuel';
import { setupPhones } from './harness';
import type { Phone } from './Phone';

const openPhone = setupPhones();
/**
 * Read as text, because `page.evaluate` runs it as a script in the page, where it defines the
 * global `axe`.
 */
const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');
const routes = ['Missions', 'Forms', 'Profile', 'Market', 'Feedback', 'TransactionDetail', 'Leaderboard'];

// Overlays are outside the main landmark, and browsers make scroll areas focusable by themselves.
const rules = { region: { enabled: false }, 'scrollable-region-focusable': { enabled: false } };

/**
 * Injects axe on each call, because loading a page anew discards its globals. The options go in as
 * an argument, since a function evaluated in the page can't see `rules`. A violation found on
 * three elements gives three lines.
 */
async function runAxe(phone: Phone): Promise<string[]> {
  await phone.page.evaluate(axe);
  const { violations } = await phone.page.evaluate(
    (options) => (globalThis as unknown as { axe: { run(options: object): Promise<AxeResults> } }).axe.run(options),
    { rules, resultTypes: ['violations'] },
  );
  const place = new URL(phone.page.url()).pathname;
  return violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${place}: ${help}: ${html}`));
}

/** Returns the accessibility problems of the open screen. */
async function findProblems(phone: Phone): Promise<string[]> {
  // Problems of the first run only lead to a second one, whose result alone counts.
  if ((await runAxe(phone)).length === 0) {
    return [];
  }
  // Dialogs have too little contrast while they fade in.
  await phone.page.waitForTimeout(1_000);
  return runAxe(phone);
}

// One tenant for each root.
test.each(['Demo', 'Solvar', 'Dunmar'])('has no accessibility problems on the screens of %s', async (theme) => {
  const phone = await openPhone(theme);
  await phone.startAs('ayse');
  await phone.settle();
  const problems = await findProblems(phone);
  for (const page of routes) {
    await phone.open(page);
    await phone.settle();
    problems.push(...(await findProblems(phone)));
  }
  expect(problems).toEqual([]);
});

test('has no accessibility problems in questions, dialogs and forms with errors', async () => {
  const [phone, kemal] = [await openPhone(), await openPhone()];
  await phone.startAs('ayse');
  await phone.control('join', { user: 'ayse', form: 3003 });
  await phone.open('Quiz', { formDetail: { FormId: 3003, FormUType: 'QUIZ' } });
  await phone.see('48');
  const problems = await findProblems(phone);

  // Loads the app again, which leaves the quiz.
  await phone.startAs('ayse');
  await phone.open('Feedback');
  await phone.press('sendFeedback');
  await phone.see(/Açıklama eklemek zorunludur/);
  problems.push(...(await findProblems(phone)));

  await kemal.startAs('kemal');
  await agreeOnDuel(phone, kemal);
  await phone.press('Düello isteğin kabul edildi!');
  await kemal.see(/^1\/5$/);
  problems.push(...(await findProblems(kemal)));
  await kemal.press('header_back');
  await kemal.see('dialog_text');
  problems.push(...(await findProblems(kemal)));
  expect(problems).toEqual([]);
});

test('centers the text of a field, even in a font that is placed too high', async () => {
  const phone = await openPhone('DunmarIfa');
  await phone.startAs('ayse');
  await phone.open('LeaderboardSearch');
  const tooHigh = await phone.page.locator('input').evaluate(async (field) => {
    // Before the font has loaded, the canvas would measure a fallback font.
    await document.fonts.ready;
    const pen = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D;
    pen.font = getComputedStyle(field).font;
    const {
      fontBoundingBoxAscent: above,
      fontBoundingBoxDescent: below,
      actualBoundingBoxAscent: height,
    } = pen.measureText('H');
    // Compares the middle of a capital letter with the middle of the line, both measured up from
    // the baseline. With 12 above, 8 below and a height of 10, this is 5 - 2 = 3, so the text sits
    // 3 pixels too high. A negative result means too low.
    return height / 2 - (above - below) / 2;
  });
  expect(Math.abs(tooHigh)).toBeLessThanOrEqual(1);
});

test('draws icons in the text color when the user has chosen a high contrast', async () => {
  const phone = await openPhone();
  await phone.page.emulateMedia({ forcedColors: 'active' });
  await phone.startAs('ayse');
  // `evaluateAll` doesn't wait for elements, so the screen has to be there first.
  await phone.see('Görevlerim');
  const colors = await phone.page.getByRole('tab').evaluateAll((tabs) =>
    tabs.flatMap((tab) => {
      const strokes = Array.from(tab.querySelectorAll('path[stroke]'), (line) => getComputedStyle(line).stroke);
      return strokes.filter((stroke) => stroke !== getComputedStyle(tab).color);
    }),
  );
  expect(colors).toEqual([]);
});
