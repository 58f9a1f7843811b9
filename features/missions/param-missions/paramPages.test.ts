/*
 * Checks which pages are built from missions and evaluations and in what order, by reducing each
 * page to an id that shows where it came from.
 */
import { expect, it } from 'vitest';
import type { Mission, MissionNode } from '#/data/records';
import { paramPages, type ParamPagesInput } from './paramPages';

/**
 * Level ids are `MissionId * 10 + index`, so 91 in an expected list is the second level of mission
 * 9.
 */
const aMission = (MissionId: number, Ordinal: number, ...levels: Partial<MissionNode>[]): Mission => ({
  MissionId,
  Ordinal,
  Nodes: levels.map((level, index) => ({ MissionNodeId: MissionId * 10 + index, ...level })),
});
const evaluations = [3, 1, 2, 5, 4].map((Ordinal) => ({ EvaluationUId: `e${Ordinal}`, Ordinal }));

/** Returns the ids of the levels and evaluations on the pages. */
const pagesOf = (input: ParamPagesInput) =>
  paramPages(input).map((page) =>
    page.kind === 'level' ? page.level.MissionNodeId : page.kind === 'evaluations' ? page.key : '-',
  );

it('sorts missions by ordinal, unless `paramMission` comes first', () => {
  // Mission 3 has the lowest ordinal but no levels, so it adds no page and 20 leads.
  const paramMissions = [aMission(1, 2, {}, {}), aMission(2, 1, {}), aMission(3, 0)];
  expect(pagesOf({ paramMissions })).toEqual([20, 10, 11]);
  // Behind `paramMission` the listed missions keep their given order, so 10 and 11 stay before 20.
  expect(pagesOf({ paramMissions, paramMission: aMission(9, 5, {}) })).toEqual([90, 10, 11, 20]);
  // Fails if the caller's array is sorted in place.
  expect(paramMissions.map(({ MissionId }) => MissionId)).toEqual([1, 2, 3]);
});

it.each([
  ['the level in progress', [{ Stat: { Status: 'FIN' } }, { Stat: { Status: 'CON' } }, {}], [91]],
  ['the last level if the first has ended and none is in progress', [{ Stat: { Status: 'FIN' } }, {}, {}], [92]],
  ['the first level if none has started', [{}, {}], [90]],
])('with `showActiveMissionNode` shows only %s', (_case, levels, pages) => {
  expect(pagesOf({ paramMission: aMission(9, 1, ...levels), showActiveMissionNode: true })).toEqual(pages);
});

it('puts two evaluations on each page with `showEvaluations`', () => {
  expect(pagesOf({ evaluations, showEvaluations: true })).toEqual(['e1_e2', 'e3_e4', 'e5']);
  expect(pagesOf({ evaluations })).toEqual([]);
});
