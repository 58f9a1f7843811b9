/*
 * Checks originOf on index files of the project itself and of an installed package.
 */
import path from 'node:path';
import { expect, it } from 'vitest';
import { originOf } from './skipBarrels.js';

const root = path.resolve(import.meta.dirname, '../..');

it.each([
  ['ui-kit/base/index.ts', 'List', 'ui-kit/base/List.tsx'],
  ['data/core/index.ts', 'ajax', 'data/core/ajax.ts'],
  ['data/mechanic/index.ts', 'myMechanicAction', 'data/mechanic/index.ts'],
  ['ui-kit/base/index.ts', 'nothing', null],
  // The index renames this export.
  [
    'node_modules/@shopify/flash-list/src/index.ts',
    'AnimatedFlashList',
    'node_modules/@shopify/flash-list/src/index.ts',
  ],
])('finds out where %s gets %s from', (index, name, origin) => {
  // A null origin has to skip path.join, which throws on anything but strings, so that the row
  // expects null itself.
  expect(originOf(path.join(root, index), name)).toBe(origin && path.join(root, origin));
});
