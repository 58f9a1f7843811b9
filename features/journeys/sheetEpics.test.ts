/*
 * Runs the sheet's epics in a real screen store with a mocked fetch, then checks which addresses
 * were requested and what the selectors let the sheet show. The small helpers play the user and
 * the server: choose and bring select and deliver a mission, formArrives and rankingArrives
 * deliver responses for a given task. This lets a test put responses in any order, also too late.
 * The store is shared, so it is reset and the mock renewed before each test.
 */
import { beforeEach, expect, it } from 'vitest';
import { createScreenStore } from '#/data/core';
import { mockFetch } from '#/data/core/mockFetch';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Form, Mission, MissionBehaviour, MissionNode } from '#/data/records';
import { goToNextMission, showSheet } from './journeyActions';
import { journeySlices, shownForm, shownMission, shownRanking } from './journeySlices';
import { sheetEpics } from './sheetEpics';

/**
 * Sent along with the actions; info reads the state under the same key.
 */
const name = 'currentInfo';
const store = createScreenStore(journeySlices, sheetEpics);
const info = () => store.getState().currentInfo;

let sent: ReturnType<typeof mockFetch>;
beforeEach(() => {
  store.reset();
  sent = mockFetch();
});

/**
 * Ids follow from the mission: 5 has node 50 and task 500, and ofForm adds form 5000. `more`
 * extends the node, not the mission.
 */
const aMission = (id: number, behaviours: MissionBehaviour[], more: Partial<MissionNode> = {}): Mission => ({
  MissionId: id,
  Nodes: [{ MissionNodeId: id * 10, Tasks: [{ MissionTaskId: id * 100, MissionBehaviours: behaviours }], ...more }],
});
const ofForm = (id: number) => aMission(id, [{ ItemType: 'FRM', FormId: id * 1000 }]);

const choose = (id: number) => store.dispatch(a.setActiveMissionId.triggerWithName(name, id));
const bring = (mission: Mission) => store.dispatch(a.loadCurrentUserMissionDetail.successWithName(name, mission));
/**
 * `for` holds the task that the request was made for, just as the epics send it.
 */
const formArrives = (task: number, FormId: number) =>
  store.dispatch(a.loadCurrentUserFormDetail.success({ FormId }, { name, for: task }));
const rankingArrives = (task: number, Rank: number) =>
  store.dispatch(a.formLeaderboard.success([{ Rank }], { name, for: task }));

/**
 * The partition's id, 77, fits no other id here, so finding it in the state proves where it came
 * from.
 */
const partitions = { Prizes: [], HasPart: true, Partitions: [{ MissionNodeId: 77 }] };
it.each<[string, Mission, string[]]>([
  ['a form with its ranking', ofForm(5), ['Users/Current/Forms/5000', 'Users/Current/Forms/5000/Leaderboard']],
  [
    'the latest form of a series',
    aMission(5, [{ ItemType: 'FRQ', FormDefinitionId: 8 }]),
    ['FormDefinitions/8/LastForm'],
  ],
  [
    'the ranking of a level',
    aMission(5, [{ ItemType: 'ACT' }], partitions),
    ['Users/Current/Missions/5/NodeLeaderboard'],
  ],
  [
    'the ranking of a level without parts',
    aMission(5, [{ ItemType: 'ACT' }]),
    ['Users/Current/Missions/5/NodeLeaderboard'],
  ],
])('loads %s', (_what, mission, expected) => {
  choose(5);
  // Drops the request for the mission itself. The array is emptied in place because the mock goes
  // on recording into it.
  sent.length = 0;
  bring(mission);
  expect(sent.map(({ url }) => url.split('/api/')[1]?.split('?')[0])).toEqual(expected);
  // A level without partitions must set an empty id.
  expect(info().activeMissionPartitionId).toBe(mission.Nodes?.[0]?.Partitions ? 77 : '');
});

it('loads nothing for a series without a form', () => {
  choose(5);
  bring(aMission(5, [{ ItemType: 'FRQ', FormDefinitionId: 8 }]));
  sent.length = 0;
  // 500 is the active task, so the response does belong here and only its lack of a FormId stops
  // further requests.
  store.dispatch(a.loadLastForm.success({} as Form, { name, for: 500 }));
  expect(sent).toEqual([]);
});

it('hides late responses for another mission', () => {
  choose(1);
  bring(ofForm(1));
  formArrives(100, 1000);
  choose(2);
  // Mission 1 disappears as soon as another is chosen, before any response for mission 2.
  expect([shownMission(info()), shownForm(info())]).toEqual([null, null]);
  rankingArrives(100, 1);
  bring(ofForm(2));
  expect([shownForm(info()), shownRanking(info())]).toEqual([null, null]);
  // Task 200 is active by now, so the responses for task 100 must not replace its form or ranking.
  formArrives(100, 1000);
  formArrives(200, 2000);
  rankingArrives(100, 1);
  expect(shownForm(info())?.FormId).toBe(2000);
  expect(shownRanking(info())).toBeNull();
  rankingArrives(200, 7);
  expect(shownRanking(info())).toEqual([{ Rank: 7 }]);
});

it('keeps the chosen task until the mission is chosen again', () => {
  const tasks = [1, 2].map((MissionTaskId) => ({
    MissionTaskId,
    Stat: { Status: MissionTaskId === 2 ? 'CON' : 'FIN' },
  }));
  const mission: Mission = { MissionId: 5, Nodes: [{ MissionNodeId: 50, Tasks: tasks }] };
  choose(5);
  bring(mission);
  // Task 1 is finished and task 2 is open, so the mission starts at task 2.
  expect(info().activeMissionTaskId).toBe(2);
  store.dispatch(a.setActiveMissionTaskId.triggerWithName(name, 1));
  // Delivering the same mission again stands for a reload, which must not move the user away from
  // task 1.
  bring(mission);
  expect(info().activeMissionTaskId).toBe(1);
  // Choosing a mission clears the task, even if it is the same mission, so the open task is picked
  // again.
  choose(5);
  bring(mission);
  expect(info().activeMissionTaskId).toBe(2);
});

it.each([
  ['closes the sheet', showSheet.triggerWithName(name, false)],
  ['chooses another mission', a.setActiveMissionId.triggerWithName(name, 2)],
])('does not open the next mission if the user %s', (_what, record) => {
  store.dispatch(goToNextMission.triggerWithName(name, true));
  store.dispatch(showSheet.triggerWithName(name, true));
  // Opening the sheet leaves the flag set; the next action has to clear it.
  expect(info().isOpeningNextMission).toBe(true);
  store.dispatch(record);
  expect(info().isOpeningNextMission).toBe(false);
});
