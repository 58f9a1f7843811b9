import { expect, it } from 'vitest';
import { backStepCount } from './backStepCount';

it('counts everything that the back button can undo', () => {
  const tabs = { index: 1, routes: [{ name: 'Index' }, { name: 'Missions' }], history: [{}, {}] };
  const drawer = { index: 0, routes: [{ name: 'Main', state: tabs }], history: [{}, {}] };
  const stack = { index: 0, routes: [{ name: 'Main', state: drawer }] };
  expect(backStepCount(stack as never)).toBe(2);
  expect(backStepCount({ index: 2, routes: [{ name: 'Main' }, { name: 'Help' }, { name: 'Tips' }] } as never)).toBe(2);
});
