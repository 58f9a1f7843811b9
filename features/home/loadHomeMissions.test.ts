import { expect, it, vi } from 'vitest';
import { createScreenStore } from '#/data/core';
import { recordRequests } from '#/data/core/recordRequests';
import { myMechanicAction } from '#/data/mechanic';
import { homeMissionSteps, homeMissionKey, homeMissionSlices } from './loadHomeMissions';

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

it('the ranking of one level never stands in for that of another which could not be loaded', async () => {
  const store = createScreenStore({ currentInfo: homeMissionSlices }, homeMissionSteps);
  const { setActiveMissionId, setActiveMissionNodeId } = myMechanicAction;
  const ranking = () => store.getState().currentInfo.paramLeaderboard ?? [];
  recordRequests(200, '[{"Rank":1}]');
  store.dispatch(setActiveMissionId.triggerWithName('currentInfo', 5));
  store.dispatch(setActiveMissionNodeId.triggerWithName('currentInfo', 51));
  await vi.waitFor(() => expect(ranking()).toEqual([{ Rank: 1 }]));
  recordRequests(500);
  store.dispatch(setActiveMissionNodeId.triggerWithName('currentInfo', 52));
  await vi.waitFor(() => expect(ranking()).toEqual([]));
});
