import { expect, test } from 'vitest';
import { settings } from '#/config/settings';
import { tenantMenu } from './tenantMenu';

const routes = (tenantId: number | null, themeKey: string, appId = 1) =>
  tenantMenu({ tenantId, appId, themeKey }).map(({ RouteName = 'sign out' }) => RouteName);
const defaultRoutes = routes(999, 'Other');

test.each([
  [null, 'Other', [], []],
  [105, 'Other', ['Forms'], []],
  [170, 'Other', [], ['sign out']],
  [240, 'Other', [], ['Feeds']],
  [280, 'Other', ['ChangeScore'], []],
  [370, 'Other', [], ['Market', 'Feedback']],
  [380, 'Other', [], ['UserCompare', 'Market', 'Feeds']],
  [390, 'Other', ['MarketInterlink', 'Badges', 'Documents'], ['TransactionDetail', 'Market', 'Tips', 'Feeds']],
  [470, 'Other', ['BusinessGoalsStack'], []],
  [480, 'Other', [], ['Market']],
  // This theme only has a market until the user has signed in.
  [null, 'DunmarIfa', ['Documents'], []],
  [280, 'DunmarIfa', ['Documents'], ['Market']],
  [370, 'VelmoraTest', [], ['Index', 'Market', 'Feedback', 'sign out']],
])(
  'changes the default entries of tenant %s with theme %s: adds %j, removes %j',
  (tenantId, themeKey, extra, hidden) => {
    const tenantRoutes = routes(tenantId, themeKey);
    expect(tenantRoutes.filter((route) => !defaultRoutes.includes(route))).toEqual(extra);
    expect(defaultRoutes.filter((route) => !tenantRoutes.includes(route))).toEqual(hidden);
  },
);

test('omits more entries in the second app of a tenant', () => {
  const first = routes(170, 'Zarel');
  const second = routes(170, 'Zarel', settings.zarelSecondAppId);
  expect(first.filter((route) => !second.includes(route))).toEqual(['Market', 'Feedback']);
});
