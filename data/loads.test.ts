import { expect, it } from 'vitest';
import * as data from '.';
import { type ComplexAction } from './core/actions';
import { serviceOf } from './core/pipelines';

// A refusal is the answer that was asked for, and goals come from the application itself.
const others = ['loadVersionInfo', 'loadCurrentUserBusinessGoals'];

it('every request that loads something can be asked for again after a failure, and gives way to a later one', () => {
  const actions = Object.entries(data).flatMap(([name, members]) => (/Action$/.test(name) ? Object.entries(members) : []));
  const loads = actions.filter(([name]) => name.startsWith('load') && !others.includes(name));
  const wrong = loads.filter(([, action]) => serviceOf((action as ComplexAction).TriggerType)?.reads === false);
  expect(loads.length).toBeGreaterThan(100);
  expect(wrong.map(([name]) => name)).toEqual([]);
});
