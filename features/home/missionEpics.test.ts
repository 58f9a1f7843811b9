import { expect, it, vi } from 'vitest';
import { createScreenStore } from '#/data/core';
import { mockFetch } from '#/data/core/mockFetch';
import { myMechanicAction } from '#/data/mechanic';
import { homeSlices } from './homeSlices';
import { missionEpics } from './missionEpics';

it('clears the leaderboard of one level when that of another fails to load', async () => {
  const store = createScreenStore(homeSlices, missionEpics);
  const { setActiveMissionId, setActiveMissionNodeId } = myMechanicAction;
  const ranking = () => store.getState().currentInfo.paramLeaderboard ?? [];
  mockFetch(200, '[{"Rank":1}]');
  store.dispatch(setActiveMissionId.triggerWithName('currentInfo', 5));
  store.dispatch(setActiveMissionNodeId.triggerWithName('currentInfo', 51));
  await vi.waitFor(() => expect(ranking()).toEqual([{ Rank: 1 }]));
  mockFetch(500);
  store.dispatch(setActiveMissionNodeId.triggerWithName('currentInfo', 52));
  await vi.waitFor(() => expect(ranking()).toEqual([]));
});
