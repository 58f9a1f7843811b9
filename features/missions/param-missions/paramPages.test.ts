import { expect, it } from 'vitest';
import type { Mission, MissionNode } from '#/data/records';
import { paramPages, type ParamPagesInput } from './paramPages';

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

it('missions of a list come by their ordinal, unless a single one goes before them', () => {
  const paramMissions = [aMission(1, 2, {}, {}), aMission(2, 1, {}), aMission(3, 0)];
  expect(pagesOf({ paramMissions })).toEqual([20, 10, 11]);
  expect(pagesOf({ paramMissions, paramMission: aMission(9, 5, {}) })).toEqual([90, 10, 11, 20]);
  expect(paramMissions.map(({ MissionId }) => MissionId)).toEqual([1, 2, 3]);
});

it.each([
  ['the one in progress', [{ Stat: { Status: 'FIN' } }, { Stat: { Status: 'CON' } }, {}], [91]],
  ['the last when somebody has begun', [{ Stat: { Status: 'FIN' } }, {}, {}], [92]],
  ['the first when nobody has', [{}, {}], [90]],
])('of the single mission only %s is shown when asked to', (_case, levels, pages) => {
  expect(pagesOf({ paramMission: aMission(9, 1, ...levels), showActiveMissionNode: true })).toEqual(pages);
});

it('evaluations follow in pairs when they are wanted', () => {
  expect(pagesOf({ evaluations, showEvaluations: true })).toEqual(['e1_e2', 'e3_e4', 'e5']);
  expect(pagesOf({ evaluations })).toEqual([]);
});
