/*
 * Checks the license list in three steps: the address of a repository, the packages found for a
 * set of files, and the text written into the bundle graph. The last two read package.json files
 * in node_modules, so the packages they name must be installed.
 */
import path from 'node:path';
import { expect, it } from 'vitest';
import { licencesOf, nameLicences, pageOf } from './nameLicences.js';

const root = path.resolve(import.meta.dirname, '../..');
const inside = (file) => path.join(root, 'node_modules', file);

it.each([
  ['git+https://github.com/reduxjs/redux.git', 'https://github.com/reduxjs/redux'],
  [{ url: 'git@github.com:a/b.git' }, null],
  [{ url: 'git://github.com/a/b.git#main' }, 'https://github.com/a/b'],
  ['github:a/b', 'https://github.com/a/b'],
  ['a/b', 'https://github.com/a/b'],
  [undefined, null],
])('finds for the repository %j the address %s', (repository, page) => {
  expect(pageOf(repository)).toBe(page);
});

it('lists fonts and MIT-licensed packages once', () => {
  const font = '@fontsource/poppins/files/poppins-latin-400-normal.woff2';
  const files = [
    'redux/dist/redux.mjs',
    'redux/src/index.ts',
    '@expo/vector-icons/build/Icon.js',
    'rxjs/index.js',
    font,
  ];
  const found = licencesOf([...files.map(inside), path.join(root, 'index.ts')]);
  // Both redux files fold into one entry, while index.ts belongs to no package. The order is that
  // of the keys, which still start with @ for scoped packages.
  expect(found.map(({ name }) => name)).toEqual(['expo/vector-icons', 'fontsource/poppins', 'redux']);
  expect(found[1]?.licenseUrl).toBe('https://openfontlicense.org');
  expect(found[2]).toMatchObject({
    version: expect.stringMatching(/^\d+\.\d+\.\d+$/),
    licenseUrl: expect.stringMatching(/LICENSE/),
  });
});

it('writes the licenses into a copy of the graph', () => {
  const list = path.join(root, 'features/settings/licenses/bundled.ts');
  // A function, so that the last assertion compares with a fresh module and fails if the graph was
  // changed in place.
  const module = () => ({ output: [{ data: { code: "exports.bundled = JSON.parse('[]');" } }] });
  const graph = {
    dependencies: new Map([
      [list, module()],
      [inside('redux/dist/redux.mjs'), module()],
    ]),
  };
  expect(nameLicences(graph).dependencies.get(list).output[0].data.code).toMatch(
    /^exports\.bundled = \[\{"name":"redux"/,
  );
  expect(graph.dependencies.get(list)).toEqual(module());
});
