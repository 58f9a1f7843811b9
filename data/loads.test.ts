import { expect, it } from 'vitest';
import { adminOrganizationAction } from './admin';
import { myAuthAction } from './auth';
import { myCalendarAction } from './calendar';
import { myCommonAction } from './common';
import { myCommunicationAction } from './communication';
import type { ComplexAction } from './core/actions';
import { serviceOf } from './core/pipelines';
import { externalAction } from './external';
import { myFormAction } from './form';
import { myMechanicAction } from './mechanic';
import { myOrganizationAction } from './organization';

const domains = [
  adminOrganizationAction,
  externalAction,
  myAuthAction,
  myCalendarAction,
  myCommonAction,
  myCommunicationAction,
  myFormAction,
  myMechanicAction,
  myOrganizationAction,
];

// A refusal is the answer that was asked for, and goals come from the application itself.
const others = ['loadVersionInfo', 'loadCurrentUserBusinessGoals'];

it('every request that loads something can be asked for again after a failure, and gives way to a later one', () => {
  const actions = domains.flatMap((domain) => Object.entries(domain));
  const loads = actions.filter(([name]) => name.startsWith('load') && !others.includes(name));
  const wrong = loads.filter(([, action]) => serviceOf((action as ComplexAction).TriggerType)?.reads === false);
  expect(loads.length).toBeGreaterThan(100);
  expect(wrong.map(([name]) => name)).toEqual([]);
});
