/*
 * Runs the project's lint rules over short pieces of code, as if these stood in the named file.
 * The long table calls the linter with just these rules and counts the messages; the last test
 * uses the project's complete ESLint configuration instead. The code isn't written to disk, but
 * the rules for cycles and file names read the real files around it, so some results can change
 * when those files do.
 */
import path from 'node:path';
import { ESLint, Linter } from 'eslint';
import tseslint from 'typescript-eslint';
import { expect, test } from 'vitest';
import own from './lintRules.mjs';

const linter = new Linter({ cwd: path.resolve(import.meta.dirname, '..') });

/**
 * Counts the messages of all rules together, so a case doesn't tell which rule complained. A
 * syntax error in the code would count as well.
 */
function complaints(file, code) {
  // The names come from the plugin, so a new rule is turned on here by itself and then applies to
  // the whole table.
  const rules = Object.fromEntries(Object.keys(own.rules).map((rule) => [`own/${rule}`, 'error']));
  const config = { files: ['**/*.{ts,tsx}'], languageOptions: { parser: tseslint.parser }, plugins: { own }, rules };
  // The rules derive the top folder from this path, so the same code can be fine in one file and
  // refused in another.
  return linter.verify(code, [config], { filename: path.resolve(import.meta.dirname, '..', file) }).length;
}

const leads = `import { navigate } from '#/ui-kit/navigation';`;

// Each row holds a path, the code and the expected number of messages. The row with `Date.now()`,
// `dayjs()` and `new Date()` expects 3, because `dayjs(end)` in the same line doesn't read the
// clock. Many rows come in pairs that differ in one detail, such as `static` or the folder, to
// show where a rule stops.
test.each([
  ['features/home/Home.ts', `import { List } from '#/ui-kit';`, 0],
  ['features/home/Home.ts', `import { List } from '../../ui-kit';`, 1],
  ['ui-kit/base/List.ts', `import { Home } from '#/features/home/Home';`, 1],
  ['ui-kit/base/List.ts', `export * from '#/features/home/Home';`, 1],
  ['shell/Root.tsx', `import { Home } from '#/features/home/Home';`, 1],
  ['features/rewards/Tile.ts', `import { prizeBands } from '../missions/prizes/prizeBands';`, 1],
  ['features/home/Tile.ts', `import { prizeBands } from '../missions/prizes/prizeBands';`, 0],
  ['data/core/newCalls.ts', `const kit = () => import('#/ui-kit');`, 1],
  ['server/people.ts', `import type { User } from '#/data/records';`, 0],
  ['server/people.ts', `import { loadUser } from '#/data';`, 1],
  ['ui-kit/base/Text.tsx', `import { Button } from './Button';`, 1],
  ['ui-kit/base/Text.tsx', `export * from '.';`, 1],
  ['ui-kit/base/Text.tsx', `const load = () => import('./Button');`, 1],
  ['ui-kit/base/Text.tsx', `import { type ButtonProps } from './Button';`, 0],
  ['ui-kit/base/Button.tsx', `import { Text } from './Text';`, 0],
  // The import that leads back has several lines.
  ['features/missions/list/missionList.ts', `import { UserMissionList } from './UserMissionList';`, 1],
  ['ui-kit/base/button.ts', `export const isButton = true;`, 1],
  ['shell/Title.ts', `export let title = ''; export const setTitle = (text) => (title = text);`, 1],
  ['shell/Title.ts', `let title = ''; const setTitle = (text) => (title = text); export { setTitle, title };`, 1],
  [
    'shell/Title.ts',
    `let title = ''; export const setTitle = (text) => (title = text); export const titleOf = () => title;`,
    0,
  ],
  ['shell/Title.ts', `export function countDown(count) { count--; }`, 0],
  ['shell/Title.ts', `export function title() {} title = null;`, 1],
  ['shell/Title.ts', `const style = { color: themeConst.Colors.PrimaryColor };`, 1],
  ['shell/Title.ts', `const styleOf = () => ({ color: themeConst.Colors.PrimaryColor });`, 0],
  ['shell/Title.ts', `const title = t('home');`, 1],
  ['shell/Title.ts', `class Title { text = t('home'); }`, 0],
  ['shell/Title.ts', `class Title { static text = t('home'); }`, 1],
  ['shell/Title.ts', `const isWide = () => tenant.tabs.length > 4;`, 0],
  ['shell/Title.ts', `const isWide = tenant.tabs.length > 4;`, 1],
  ['shell/Title.ts', `const isFair = () => useTheme().AppTheme === 'DunmarIfa';`, 1],
  ['shell/Title.ts', `const isOurs = (key) => key.startsWith('#') && key !== themeConst.AppTheme;`, 0],
  ['data/menu.ts', `const id = 390; const isTheirs = (claims) => Number(claims?.tnt_id) !== id;`, 1],
  ['data/menu.ts', `const isTheirs = () => tenantIdClaim() === ids.velmora;`, 1],
  ['data/menu.ts', `const isOpen = () => tenantIdClaim() !== null;`, 0],
  ['features/home/Tile.ts', `const isOurs = (AppTheme) => AppTheme.toLowerCase().includes('zarel');`, 1],
  ['features/home/Tile.ts', `const tabsOf = (tenantId) => tabs[tenantId];`, 1],
  ['features/home/Tile.ts', `const isOver = (end) => end < Date.now() || dayjs(end) < dayjs() || end < new Date();`, 3],
  ['features/home/Tile.ts', `const isOver = (end) => new Date(end) < serverNow();`, 0],
  ['features/home/Tile.ts', `${leads} const open = async () => { await look(); navigate('Home'); };`, 1],
  ['features/home/Tile.ts', `${leads} const epic = onSuccess(load, () => navigate('Home'));`, 1],
  ['features/home/Tile.ts', `${leads} const open = async () => showConfirm({ onPress: () => navigate('Home') });`, 0],
  ['features/home/Tile.ts', `import { onDone } from '#/data/core';`, 1],
  ['features/quizzes/play/epics/answerEpics.ts', `import { onDone } from '#/data/core';`, 0],
  ['features/home/Tile.ts', `${leads} const open = async ({ screen }) => screen.navigate('Home');`, 0],
])('%s: %s', (file, code, count) => {
  expect(complaints(file, code)).toBe(count);
});

// `no-restricted-syntax` is a rule of ESLint itself and does nothing until a configuration lists
// what to forbid. So this test needs the `ESLint` class, which loads the project's configuration,
// and not the bare `Linter` from above.
test.each(['ui-kit/Wide.ts', 'ui-kit/Wide.tsx', 'features/missions/screens.ts'])(
  'forbids measuring the window in %s',
  async (file) => {
    const eslint = new ESLint({ cwd: path.resolve(import.meta.dirname, '..') });
    const code = `import { Dimensions } from 'react-native'; export const sizeOf = () => Dimensions.get('window');`;
    const [result] = await eslint.lintText(code, { filePath: file });
    // Comparing the whole list also fails if another rule complains about this code.
    expect(result.messages.map(({ ruleId }) => ruleId)).toEqual(['no-restricted-syntax']);
  },
);
