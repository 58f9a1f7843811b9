import { expect, it } from 'vitest';
import { createScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { homeMissionEpics, homeMissionKey, homeMissionSlices } from './loadHomeMissions';

it.each([
  ['T', 'Demo', 100, 'HomeMission'],
  ['T', 'Demo', null, 'HomeMission'],
  ['T', 'Velmora', 470, 'HomeMissions'],
  ['T', 'TuvWendax', 390, null],
  ['T', 'Lumbek', 600, null],
  ['E', 'Solvar', 105, null],
])('the home of shell %s under %s for tenant %s shows %s', (root, theme, tenantId, key) => {
  expect(homeMissionKey(root, theme, tenantId)).toBe(key);
});

it('the ranking of one level never stands in for that of another which could not be loaded', () => {
  const store = createScreenStore({ currentInfo: homeMissionSlices }, homeMissionEpics);
  const { loadCurrentUserMissionNodeLeaderboard: load } = myMechanicAction;
  store.dispatch(load.successWithName('currentInfo', [{ Rank: 1 }]));
  store.dispatch(load.failureWithName('currentInfo', new Error('Ordered')));
  expect(store.getState().currentInfo.paramLeaderboard ?? []).toEqual([]);
});
