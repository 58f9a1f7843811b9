/*
 * Sends mission actions through a screen store with a mocked `fetch`, then checks the state, the
 * result or the requested address. Some tests dispatch an action and read the state, while others
 * await `sendRequest` for its result. The last one needs no response at all.
 */
import { setImmediate } from 'node:timers/promises';
import { expect, it } from 'vitest';
import { createScreenStore } from '../core/store/createScreenStore';
import { mockFetch } from '../core/mockFetch';
import { myOrganizationReducer } from '../organization';
import { myMechanicAction, myMechanicReducer } from '.';

/**
 * Both screens use the same reducer for `user`, which lets the first test show that only the
 * screen named in the trigger changes.
 */
const slices = {
  currentInfo: {
    missionDetail: myMechanicReducer.userMissionDetail,
    user: myOrganizationReducer.activeUserUId,
  },
  teammateInfo: { user: myOrganizationReducer.activeUserUId },
};

it.each([
  ['it has', '{"MissionId":5,"Stat":{"PartyUId":"u9"}}', 'u9'],
  ['it has none', '{"MissionId":5}', ''],
])('sets the active user only if the loaded mission has progress (%s)', async (_rule, response, user) => {
  // The mock has to be in place before the action is dispatched. It returns the list of requests
  // sent.
  const sent = mockFetch(200, response);
  const store = createScreenStore(slices);
  const payload = { id: 'u9', missionId: 5, Expand: 'Nodes' };
  store.dispatch(myMechanicAction.loadCurrentManagerTeamMissionDetailWithUser.triggerWithName('currentInfo', payload));
  // `dispatch` doesn't wait for the response, so this lets the pending promises finish before the
  // state is read.
  await setImmediate();
  const { currentInfo, teammateInfo } = store.getState();
  expect(currentInfo).toMatchObject({ missionDetail: { MissionId: 5 }, user, actionStatuses: {} });
  expect(teammateInfo.user).toBe('');
  // Although the action says "Team", the path is that of a user.
  expect(sent.map(({ url }) => url.replace(/.*\/api/, ''))).toEqual(['/Users/u9/Missions/5?expand=Nodes']);
});

const {
  loadCurrentUserMissionDetail,
  loadCurrentManagerUserMissionDetail,
  loadCurrentManagerTeamMissionDetailWithUser,
} = myMechanicAction;

// These requests are made with `getOrNull`, which turns a 404 into a success with null, so a
// deleted mission is not an error.
it.each([
  ['a user', loadCurrentUserMissionDetail],
  ['a team', loadCurrentManagerUserMissionDetail],
  ['a member', loadCurrentManagerTeamMissionDetailWithUser],
])('gets null for a mission of %s that no longer exists', async (_whose, request) => {
  mockFetch(404, '');
  const { sendRequest } = createScreenStore(slices);
  const payload = { id: 9, missionId: 5 };
  expect(await sendRequest(request, payload)).toEqual({ isSuccess: true, data: null });
});

it('stores an empty ranking if the server sends null', async () => {
  mockFetch(200, 'null');
  const store = createScreenStore({ currentInfo: { ranking: myMechanicReducer.missionNodeLeaderboard } });
  await store.sendRequest(myMechanicAction.loadCurrentUserMissionNodeLeaderboard, { missionId: 5, nodeId: 7 });
  expect(store.getState().currentInfo.ranking).toEqual([]);
});

it('loads the periods of business goals without a request', () => {
  const sent = mockFetch();
  const goals = { currentInfo: { periods: myMechanicReducer.userBusinessGoals } };
  const store = createScreenStore(goals);
  store.dispatch(myMechanicAction.loadCurrentUserBusinessGoals.triggerWithName('currentInfo'));
  // The state is read right after `dispatch`, so the periods must be stored synchronously.
  expect(store.getState().currentInfo.periods?.map(({ Name }) => Name)).toEqual(['Günlük', 'Haftalık', 'Aylık']);
  expect(sent).toEqual([]);
});
