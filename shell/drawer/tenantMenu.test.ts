import { expect, test } from 'vitest';
import { settings } from '#/config/settings';
import { tenantMenu } from './tenantMenu';

const ids = (tenantId: number | null, themeKey = 'Demo', appId = 1) =>
  tenantMenu({ tenantId, appId, themeKey }).map(({ Id }) => Id);

test.each([
  [null, 'Demo', [0, 2, 3, 12, 5, 11, 16, 6, 7, 8]],
  [999, 'Demo', [0, 2, 3, 12, 5, 11, 16, 6, 7, 8]],
  [240, 'Demo', [0, 2, 3, 12, 5, 16, 6, 7, 8]],
  [280, 'Demo', [0, 2, 3, 12, 15, 5, 11, 16, 6, 7, 8]],
  [370, 'Demo', [0, 2, 3, 5, 11, 6, 7, 8]],
  [380, 'Demo', [0, 2, 5, 16, 6, 7, 8]],
  [480, 'Demo', [0, 2, 3, 5, 11, 16, 6, 7, 8]],
  [390, 'Demo', [0, 3, 18, 17, 19, 16, 6, 7, 8]],
  [170, 'Demo', [0, 2, 3, 12, 5, 11, 16, 6, 7]],
  [470, 'Demo', [0, 2, 3, 12, 20, 5, 11, 16, 6, 7, 8]],
  [105, 'Demo', [0, 2, 3, 23, 12, 5, 11, 16, 6, 7, 8]],
  [999, 'DunmarIfa', [0, 2, 3, 19, 5, 11, 16, 6, 7, 8]],
  [280, 'DunmarIfa', [0, 2, 3, 19, 5, 11, 16, 6, 7, 8]],
  [null, 'DunmarIfa', [0, 2, 3, 12, 19, 5, 11, 16, 6, 7, 8]],
  [999, 'Velmora', [2, 3, 12, 19, 5, 11, 16, 6, 7]],
  [370, 'VelmoraTest', [2, 3, 5, 11, 6, 7]],
])('tenant %s under %s has its own entries', (tenantId, themeKey, wanted) => {
  expect(ids(tenantId, themeKey)).toEqual(wanted);
});

test('the second application of a tenant leaves out more', () => {
  expect(ids(170, 'Zarel', settings.zarelSecondAppId)).toEqual([0, 2, 3, 5, 11, 6, 7]);
});
