import { expect, it } from 'vitest';
import { type ComplexAction, requestHandlerOf } from './core';
import * as data from './index';

const domains = Object.entries(data).flatMap(([name, offered]) => (name.endsWith('Action') ? [offered as object] : []));

// Of the version info, the refusal matters, and the business goals don't come from the server.
const others = ['loadVersionInfo', 'loadCurrentUserBusinessGoals'];

it('marks every request that loads data as a query', () => {
  const actions = domains.flatMap((domain) => Object.entries(domain));
  const loads = actions.filter(([name]) => name.startsWith('load') && !others.includes(name));
  const wrong = loads.filter(
    ([, action]) => requestHandlerOf((action as ComplexAction).TriggerType)?.isQuery === false,
  );
  expect(loads.length).toBeGreaterThan(100);
  expect(wrong.map(([name]) => name)).toEqual([]);
});
