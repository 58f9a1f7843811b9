/*
 * Checks how a bundle is divided into a start script and scripts for the screens that load later.
 * The first test builds a small module graph from text, divides it and collects the files that a
 * screen loads. The others cover the limits: screens that end up in the start, and output that
 * can't be split.
 */
import { expect, it } from 'vitest';
import { divide, redivide, refuseLargeShares } from './splitChunks.js';

/** Each line is "file: import ~lazyImport". */
function modulesOf(...lines) {
  return new Map(
    lines.map((line) => {
      const [file, needs] = line.split(':');
      // "~goals" stays the key, but its path is "goals" and its type 'async'. "kit:" names
      // nothing, so `match` gives null and the list stays empty.
      const dependencies = (needs.match(/~?\w+/g) ?? []).map((name) => [
        name,
        { absolutePath: name.replace('~', ''), data: { data: { asyncType: name.startsWith('~') ? 'async' : null } } },
      ]);
      return [file, { dependencies: new Map(dependencies) }];
    }),
  );
}

it('keeps modules out of the start that only later screens share', () => {
  const modules = modulesOf(
    'start: kit ~missions ~goals ~quiz',
    'missions: kit list mark',
    'goals: list mark ~missions',
    'quiz: mark',
    'kit:',
    'list:',
    'mark:',
  );
  // `list` has 60,000 here and the others 100, so the shared modules `list` and `mark` are treated
  // differently below.
  const { scripts, needs } = divide(modules, 'start', (file) => (file === 'list' ? 60_000 : 100));
  const loadedFor = (page) =>
    needs
      .get(page)
      .flatMap((script) => scripts[script])
      .toSorted();
  expect(scripts[0]).toEqual(['start', 'kit']);
  // `kit` is missing although missions imports it, because the start already contains it.
  expect(loadedFor('missions')).toEqual(['list', 'mark', 'missions']);
  expect(loadedFor('goals')).toEqual(['goals', 'list', 'mark']);
  expect(loadedFor('quiz')).toEqual(['mark', 'quiz']);
  // The large module has its own chunk, the small one is copied.
  expect(scripts.filter((files) => files.includes('list'))).toHaveLength(1);
  expect(scripts.filter((files) => files.includes('mark'))).toHaveLength(3);
});

it('fails if the start contains a screen', () => {
  const files = [
    '/a/features/missions/feature.ts',
    '/a/features/missions/Missions.tsx',
    '/a/features/sign-in/Splash.tsx',
  ];
  expect(() => refuseLargeShares(files, () => 1000)).not.toThrow();
  // The same files that pass at 1000 fail once both components have 9000.
  expect(() => refuseLargeShares(files, (file) => (/Missions|Splash/.test(file) ? 9000 : 1000))).toThrow(
    /Missions\.tsx/,
  );
});

it('splits neither a single file nor chunks of an unknown format', () => {
  const script = { type: 'js', source: '', metadata: { modulePaths: ['start'] } };
  const alone = { artifacts: [script] };
  expect(redivide(alone, 'start', {})).toBe(alone);
  expect(() => redivide({ artifacts: [script, script] }, 'start', {})).toThrow(/format/);
});
