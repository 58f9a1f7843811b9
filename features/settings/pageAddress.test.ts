import { expect, it } from 'vitest';
import { themeConst } from '#/ui-kit/theme/themeConst';
import { pageAddress } from './pageAddress';

it.each([
  ['Solvar', '2', 'solvar/solvar-policy-1.html'],
  ['TuvWendaxTest', '2', 'tuvwendaxtest/tuvwendaxtest-policy-4.html'],
  ['TuvWendax', '3', 'tuvwendax/tuvwendax-policy-2.html'],
])('finds the policy of %s with the number %s at %s', (theme, itemId, path) => {
  themeConst.AppTheme = theme;
  expect(pageAddress(itemId)).toBe(`${themeConst.DefaultUrl}/${path}`);
});

it('returns null for other numbers', () => {
  expect([undefined, '', '6'].map(pageAddress)).toEqual([null, null, null]);
});
