import { beforeEach, expect, it } from 'vitest';
import { ajax } from '#/data/core';
import type { Mission } from '#/data/records';
import { syncStore } from '#/platform/syncStore';
import { viewingSelf } from '#/shell/manager/managerChoice';
import type { State } from './businessGoalsStore';
import { keepGoals, ownerOfGoals, readKeptGoals } from './keptGoals';

function goalsOf(ids: number[], more: Partial<State['currentInfo']> = {}) {
  const Data = ids.map((MissionId): Mission => ({ MissionId, MissionGroupId: 21, Status: 'CON' }));
  return {
    userInfo: { PartyUId: 'u1' },
    viewedParty: viewingSelf,
    activeMissionGroupId: 21,
    activeMissionStatuses: 'CON,CAL,APV,ADM',
    userMissions: { Data, PageNumber: 1, HasNext: true },
    ...more,
  } as State['currentInfo'];
}
const signInTo = (app_id: number) =>
  ajax.setAuthorizationHeader(`Bearer head.${btoa(JSON.stringify({ app_id }))}.signature`);
const keptIds = (owner = 'u1/1') => readKeptGoals(owner).missions?.map(({ MissionId }) => MissionId);

beforeEach(() => {
  syncStore.clear();
  signInTo(1);
});

it('keeps the user’s own goals and the page info', () => {
  keepGoals(goalsOf([1, 2]));
  expect(keptIds()).toEqual([1, 2]);
  // The missions are stored on their own, so the page is stored without them.
  expect(readKeptGoals('u1/1').pageInfo).toEqual({ Data: [], PageNumber: 1, HasNext: true });
});

it('does not show the kept goals to another user or in another app', () => {
  keepGoals(goalsOf([1]));
  const other = goalsOf([], { userInfo: { PartyUId: 'u2' } } as Partial<State['currentInfo']>);
  expect(keptIds(ownerOfGoals(other) ?? '')).toBeUndefined();
  signInTo(2);
  expect(keptIds(ownerOfGoals(goalsOf([])) ?? '')).toBeUndefined();
});

it('forgets goals that are no longer in the list', () => {
  keepGoals(goalsOf([1]));
  keepGoals(goalsOf([]));
  expect(keptIds()).toBeUndefined();
});

it.each([
  ['a team', { viewedParty: { ...viewingSelf, team: { PartyUId: 't1' } } }],
  ['a member', { viewedParty: { ...viewingSelf, member: { PartyUId: 'u9' } } }],
  ['an impersonated user', { userInfo: { PartyUId: 'u9', IsImpersonating: true } }],
  ['a user who has not loaded yet', { userInfo: null }],
])('does not keep the goals of %s', (_whose, more) => {
  keepGoals(goalsOf([1]));
  keepGoals(goalsOf([5], more as Partial<State['currentInfo']>));
  expect(keptIds()).toEqual([1]);
});

it('ignores damaged data', () => {
  keepGoals(goalsOf([1]));
  syncStore.set('businessgoals', '{"Data":');
  expect(readKeptGoals('u1/1')).toEqual({});
});
