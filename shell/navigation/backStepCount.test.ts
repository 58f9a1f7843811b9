import { expect, it } from 'vitest';
import { backStepCount } from './backStepCount';

it('counts everything that the back button can undo', () => {
  const tabs = { index: 1, routes: [{ name: 'Index' }, { name: 'Missions' }], history: [{}, {}] };
  const drawer = { index: 0, routes: [{ name: 'Main', state: tabs }], history: [{}, {}] };
  const routes = [{ name: 'Main', state: drawer }, { name: 'MissionDetail' }];
  expect(backStepCount({ index: 0, routes } as never)).toBe(2);
  expect(backStepCount({ index: 1, routes } as never)).toBe(3);
  expect(backStepCount({ index: 2, routes: [{ name: 'Main' }, { name: 'Help' }, { name: 'Tips' }] } as never)).toBe(2);
});
