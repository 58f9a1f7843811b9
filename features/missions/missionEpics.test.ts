/*
 * Runs the mission slices and epics in a screen store and checks which requests they send and what
 * state they leave. Most tests open a store with a mocked fetch, make choices as the menus would,
 * and then compare the request paths. Reading the paths also empties the record, so each
 * comparison covers only what was sent since the previous one. The last test does without epics
 * and answers its requests by hand, to control their order.
 */
import { setImmediate } from 'node:timers/promises';
import { afterEach, expect, it, vi } from 'vitest';
import { clearingRecords, createScreenStore, reducer } from '#/data/core';
import { mockFetch } from '#/data/core/mockFetch';
import { myMechanicAction } from '#/data/mechanic';
import type { Mission, MissionGroup, PagedResult } from '#/data/records';
import { setViewedParty } from '#/shell/manager/viewedParty';
import { themeConst } from '#/ui-kit/theme/themeConst';
import { missionSlices, missionEpics } from './missionEpics';

// Only `hasRoleClaim` is replaced, and the module's other exports stay real. The user thus has the
// role `MNG` and no other.
vi.mock('#/data/core/tokenClaims', async (original) => ({
  ...(await original<object>()),
  hasRoleClaim: (role: string) => role === 'MNG',
}));

const {
  loadUserMissionGroups,
  setActiveMissionGroupId,
  setActiveMissionStatuses,
  loadUserMissions,
  loadCurrentUserViewMissions,
} = myMechanicAction;

/**
 * The theme decides whether the user follows missions: with the same rules, `CON` leads to the
 * `View` path under `Demo`, but to the user's own missions under `Dunmar`.
 */
function open(theme = 'Demo') {
  const sent = mockFetch(200, '{"Data":[],"PageNumber":1}');
  themeConst.AppTheme = theme;
  // One group is there from the start. With an empty list, each choice would request the groups
  // instead of the missions.
  const missionGroups = reducer<MissionGroup[] | null>([{ MissionGroupId: 7 }], loadUserMissionGroups);
  const store = createScreenStore(
    { currentInfo: { ...missionSlices, missionGroups } },
    missionEpics({ expand: 'Party', separatesOwn: true }),
  );
  const name = 'currentInfo';
  return {
    choose: {
      noGroups: () => clearingRecords([loadUserMissionGroups], name).forEach((record) => store.dispatch(record)),
      groups: (...ids: number[]) =>
        store.dispatch(
          loadUserMissionGroups.successWithName(
            name,
            ids.map((MissionGroupId) => ({ MissionGroupId })),
          ),
        ),
      group: (id: number) => store.dispatch(setActiveMissionGroupId.triggerWithName(name, id)),
      status: (codes: string) => store.dispatch(setActiveMissionStatuses.triggerWithName(name, codes)),
      // Without a team and a member, both parties are null, which stands for the manager's own
      // view.
      party(team: string | null, member?: string) {
        const partyOf = (PartyUId?: string | null) => (PartyUId ? { PartyUId } : null);
        store.set(setViewedParty, { isManagerMode: true, team: partyOf(team), member: partyOf(member) });
      },
    },
    activeGroup: () => store.getState().currentInfo.activeMissionGroupId,
    status: () => store.getState().currentInfo.activeMissionStatuses,
    /** Returns the paths of the requests since the last call. */
    async sentPaths() {
      // Epics and fetch work asynchronously, so two turns of the event loop pass before the
      // requests are read.
      await setImmediate();
      await setImmediate();
      // `splice(0)` returns the recorded requests and empties the array in one step. The pattern
      // cuts everything up to and including `/api`.
      return sent.splice(0).map(({ url }) => url.replace(/.*\/api/, ''));
    },
  };
}

// The theme is shared by the whole module, so a test that opens `Dunmar` would otherwise affect
// the next one.
afterEach(() => {
  themeConst.restart();
});

it('loads missions once a group is active, with one request for simultaneous choices', async () => {
  const { choose, sentPaths } = open();
  // No group is active yet, so the status alone sends nothing. The three choices that follow are
  // made without waiting and end in one request with the final values. Choosing the same status
  // again reloads the list.
  choose.status('CON');
  expect(await sentPaths()).toEqual([]);
  choose.group(7);
  choose.party(null);
  choose.status('END,CNL,FIN');
  const completed = '/Users/Current/Missions/View?groupId=7&status=END,CNL,FIN';
  expect(await sentPaths()).toEqual([`${completed}&expand=Party`]);
  choose.status('END,CNL,FIN');
  expect(await sentPaths()).toEqual([`${completed}&expand=Party`]);
});

it('loads missing groups again after a choice', async () => {
  const { choose, sentPaths } = open();
  // With no groups in the state, the choice leads to a request for the groups, not for missions.
  choose.noGroups();
  choose.status('END,CNL,FIN');
  expect(await sentPaths()).toEqual(['/Users/Current/MissionGroups?missionUType=COM&expand=StatusCount']);
});

it('opens the first group, but keeps a chosen one when the groups are refetched', () => {
  const { choose, activeGroup } = open();
  choose.groups(7, 8);
  expect(activeGroup()).toBe(7);
  choose.group(8);
  choose.groups(7, 8);
  expect(activeGroup()).toBe(8);
  // Group 8 is active but no longer in the list, so the first group takes over.
  choose.groups(7);
  expect(activeGroup()).toBe(7);
});

it('loads the missions of the party that a manager views', async () => {
  const { choose, sentPaths } = open();
  choose.group(7);
  choose.party('t1');
  // No status has been chosen in this test, so `CON` is the slice's initial value.
  expect(await sentPaths()).toEqual(['/Teams/t1/Missions?groupId=7&type=COM&status=CON&expand=Party']);
  choose.party('t1', 'u9');
  // A member takes precedence over the team, so the path names `u9` and not `t1`.
  expect(await sentPaths()).toEqual(['/Users/u9/Missions?groupId=7&status=CON&expand=Party']);
  choose.party(null);
  expect(await sentPaths()).toEqual(['/Users/Current/Missions/View?groupId=7&status=CON&expand=Party']);
});

it('separates followed missions from the user’s own and from a colleague’s', async () => {
  const { choose, sentPaths, status } = open('Dunmar');
  choose.group(7);
  choose.status('VIEW');
  // `VIEW` is a choice in the menu only. The request carries `CON`, and the path tells followed
  // missions from own ones.
  expect(await sentPaths()).toEqual(['/Users/Current/Missions/View?groupId=7&status=CON&expand=Party']);
  choose.status('CON');
  expect(await sentPaths()).toEqual(['/Users/Current/Missions?groupId=7&status=CON&expand=Party']);
  choose.status('VIEW');
  // Viewing a party while `VIEW` is chosen also resets the status to `CON`. Both changes still end
  // in a single request.
  choose.party('t1', 'u9');
  expect(await sentPaths()).toEqual(['/Users/u9/Missions?groupId=7&status=CON&expand=Party']);
  expect(status()).toBe('CON');
});

it('never shows one user’s missions for another, even if a response fails or is late', async () => {
  // Holds one resolver per request in sending order: 0 and 1 are the user's own lists, 2 is the
  // list of `u9`.
  const answers: ((status: number, rows: object) => void)[] = [];
  const fetch = () =>
    new Promise((resolve) => answers.push((status, rows) => resolve(new Response(JSON.stringify(rows), { status }))));
  vi.stubGlobal('fetch', fetch);
  const store = createScreenStore({ currentInfo: missionSlices });
  const page: PagedResult<Mission> = { PageNumber: 1, Data: [{ MissionId: 1 }, { MissionId: 2 }] };
  const hasRows = () => !!store.getState().currentInfo.userMissions?.Data.length;
  const loadOwn = () => void store.sendRequest(loadCurrentUserViewMissions);
  loadOwn();
  answers[0]?.(200, page);
  await vi.waitFor(() => expect(hasRows()).toBe(true));
  loadOwn();
  void store.sendRequest(loadUserMissions, { userUId: 'u9' });
  // The newer request for `u9` fails first, and then the older own list arrives. Neither the rows
  // from before nor the late ones may remain under the other user.
  answers[2]?.(500, {});
  answers[1]?.(200, page);
  await setImmediate();
  await setImmediate();
  expect(hasRows()).toBe(false);
});
