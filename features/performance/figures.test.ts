/*
 * Checks how a period becomes text, how grouped activities are flattened, and how the trend picks
 * its first figure, that figure's period and its name. The functions are called directly with
 * plain records, so nothing is rendered or loaded. The trend cases spread one set of choices in
 * which each list is null, and override just the lists that matter to them.
 */
import { expect, it, vi } from 'vitest';
import { settings } from '#/config/settings';
import type { ActivityGroup } from '#/data/records';
import { activitiesOf, spanText } from './figures';
import { type Choices, firstFigure, nameOfFigure, periodFor } from './trend/figure';

const nothing: Choices = {
  paramActivities: null,
  paramScores: null,
  paramEvaluations: null,
  evaluationDashboard: null,
  activityPeriods: null,
  scorePeriods: null,
  evaluationPeriods: null,
};
const activity = (id: string, Ordinal: number, ...Children: { ActivityUId: string; Ordinal: number }[]) => ({
  ActivityUId: id,
  Name: id,
  Ordinal,
  Children,
});
/**
 * "top" has the highest ordinal but also has children, so it drops out of the flattened list. That
 * leaves "c2" with the highest ordinal, 2, which the test of the first figure relies on.
 */
const groups: ActivityGroup[] = [
  { Code: 'G', Activities: [activity('low', 1), activity('top', 9, activity('c1', 1), activity('c2', 2))] },
];

it.each([
  ['2024-03-01T00:00:00', '2024-04-01T00:00:00', '1 Mart 2024 - 31 Mart 2024'],
  ['2024-03-04T00:00:00', '2024-03-11T00:00:00', '4 Mart 2024 - 10 Mart 2024'],
  ['2024-03-04T00:00:00', '2024-03-05T00:00:00', '4 Mart 2024'],
  ['2024-02-29T21:00:00', '2024-03-31T21:00:00', '1 Mart 2024 - 31 Mart 2024'],
  // With the offset of the tenant's server, and in UTC.
  ['2024-03-01T00:00:00+03:00', '2024-04-01T00:00:00+03:00', '1 Mart 2024 - 31 Mart 2024'],
  ['2024-02-29T21:00:00Z', '2024-03-31T21:00:00Z', '1 Mart 2024 - 31 Mart 2024'],
  [undefined, undefined, ''],
])('formats the period from %s to %s as "%s"', (BeginTime, EndTime, text) => {
  // Tokyo is at UTC+9, so midnight at +03:00 is 06:00 there. The expected days must come out the
  // same on a device in that zone.
  vi.stubEnv('TZ', 'Asia/Tokyo');
  expect(spanText({ BeginTime, EndTime })).toBe(text);
  vi.unstubAllEnvs();
});

it('replaces an activity with its children', () => {
  expect(activitiesOf(groups).map(({ ActivityUId }) => ActivityUId)).toEqual(['low', 'c1', 'c2']);
});

it('starts with an activity, or else with points, or else with an evaluation', () => {
  const paramScores = [{ ScoreTypeId: 4 }];
  const paramEvaluations = [{ EvaluationUId: 'e1' }];
  // The pie comes first in the dashboard, yet the last case expects "group", so an evaluation with
  // this code must be passed over.
  const pie = { RootEvaluation: { EvaluationUId: 'pie', Code: settings.pieEvaluationCode } };
  const evaluationDashboard = [pie, { RootEvaluation: { EvaluationUId: 'group' } }];
  // An empty list and null differ here. With `paramEvaluations` null the result is null, but with
  // an empty list the search goes on to the dashboard and finds "group".
  const withGroups = { ...nothing, paramActivities: [], paramScores: [], evaluationDashboard };
  expect([
    firstFigure({ ...nothing, paramScores }),
    firstFigure({ ...nothing, paramActivities: groups, paramScores })?.id,
    firstFigure({ ...nothing, paramActivities: [], paramScores, paramEvaluations })?.id,
    firstFigure(withGroups),
    firstFigure({ ...withGroups, paramEvaluations })?.id,
    firstFigure({ ...withGroups, paramEvaluations: [] })?.id,
  ]).toEqual([null, 'c2', '4', null, 'e1', 'group']);
});

it('prefers months for activities, and the highest ordinal for evaluations', () => {
  const kinds = [
    { PeriodDefinitionId: 'w', PeriodTypeCode: 'WLY', Ordinal: 5 },
    { PeriodDefinitionId: 'm', PeriodTypeCode: 'MLY', Ordinal: 2 },
    { PeriodDefinitionId: 'y', PeriodTypeCode: 'YLY', Ordinal: 3 },
  ];
  // Scores keep just the yearly kind, so "y" is the one possible answer for them.
  const choices = { ...nothing, activityPeriods: kinds, evaluationPeriods: kinds, scorePeriods: kinds.slice(2) };
  const activityFigure = { kind: 'activity', id: 'a' } as const;
  // Choices are kept per kind of figure: the "w" chosen for evaluations leaves the activity at its
  // own "y". Without a choice, the activity gets "m" although its ordinal, 2, is the lowest.
  expect([
    periodFor(activityFigure, choices, {}),
    periodFor(activityFigure, choices, { activity: 'y', evaluation: 'w' }),
    periodFor({ kind: 'evaluation', id: 'e' }, choices, {}),
    // Scores have no weekly periods, so this choice is ignored.
    periodFor({ kind: 'score', id: '1' }, choices, { score: 'w' }),
  ]).toEqual(['m', 'y', 'w', 'y']);
});

it('names an unknown activity "all", like the one for all activities', () => {
  const all = { ActivityUId: 'x', Code: '1', Name: 'Everything', Ordinal: 0 };
  // "x" has the code "1", so its own name, "Everything", isn't used. "b" has no code and keeps its
  // name, and "?" is in no group.
  const choices = { ...nothing, paramActivities: [{ Code: 'G', Activities: [all, activity('b', 2)] }] };
  const names = ['x', 'b', '?'].map((id) => nameOfFigure({ kind: 'activity', id }, choices));
  expect(names).toEqual(['Tümü', 'b', 'Tümü']);
});
