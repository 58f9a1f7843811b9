import { byOrdinal } from '#/data/core';
import type {
  Activity,
  ActivityGroup,
  Evaluation,
  EvaluationDashboardItem,
  Id,
  PeriodDefinition,
  ScoreInfo,
} from '#/data/records';
import { t } from '#/ui-kit/texts';
import { scoreName } from '#/ui-kit/values/scoreName';
import { activitiesOf, isEverything, isReversed } from '../figures';

/** What the page is about: something that is sold or done, a kind of points, or an evaluation. */
export interface Figure {
  kind: 'activity' | 'score' | 'evaluation';
  id: string;
  /** As whoever chose it knows it. */
  name?: string;
}

/** What there is to choose from. A null has not arrived yet. */
export interface Choices {
  paramActivities: ActivityGroup[] | null;
  paramScores: ScoreInfo[] | null;
  paramEvaluations: Evaluation[] | null;
  evaluationDashboard: EvaluationDashboardItem[] | null;
  activityPeriods: PeriodDefinition[] | null;
  scorePeriods: PeriodDefinition[] | null;
  evaluationPeriods: PeriodDefinition[] | null;
}

/** For each kind of figure its own. */
export type ChosenPeriods = Readonly<Partial<Record<Figure['kind'], Id>>>;

const highest = (activities: readonly Activity[] | null | undefined) =>
  [...(activities ?? [])].sort((a, b) => byOrdinal(b, a))[0];

/** What the page begins with unless it was opened for something: activities before points before evaluations. */
export function firstFigure({ paramActivities, paramScores, paramEvaluations }: Choices): Figure | null {
  if (!paramActivities) return null;
  const top = highest(paramActivities[0]?.Activities);
  if (top) return { kind: 'activity', id: (highest(top.Children) ?? top).ActivityUId };
  if (!paramScores) return null;
  const score = paramScores[0]?.ScoreTypeId;
  if (score != null) return { kind: 'score', id: String(score) };
  const [evaluation] = paramEvaluations ?? [];
  return evaluation ? { kind: 'evaluation', id: evaluation.EvaluationUId } : null;
}

/** The kinds of periods in which a figure can be looked at. */
export function periodsFor({ kind }: Figure, choices: Choices): PeriodDefinition[] {
  if (kind === 'score') return choices.scorePeriods ?? [];
  if (kind === 'activity') return choices.activityPeriods ?? [];
  return [...(choices.evaluationPeriods ?? [])].sort((a, b) => byOrdinal(b, a));
}

export function periodFor(figure: Figure, choices: Choices, chosen: ChosenPeriods): Id | null {
  const periods = periodsFor(figure, choices);
  const wanted = periods.find(({ PeriodDefinitionId }) => PeriodDefinitionId === chosen[figure.kind]);
  const monthly = figure.kind === 'activity' && periods.findLast(({ PeriodTypeCode }) => PeriodTypeCode === 'MLY');
  return (wanted ?? (monthly || periods[0]))?.PeriodDefinitionId ?? null;
}

export function nameOfFigure({ kind, id, name }: Figure, choices: Choices): string {
  if (kind === 'score') {
    const score = choices.paramScores?.find(({ ScoreTypeId }) => String(ScoreTypeId) === id);
    return scoreName(score ?? {});
  }
  if (kind === 'activity') {
    const activity = activitiesOf(choices.paramActivities).find(({ ActivityUId }) => ActivityUId === id);
    // Not every figure stands among the choices, or not yet.
    if (!activity) return name || t('button_all');
    return isEverything(activity) ? t('button_all') : (activity.Name ?? '');
  }
  return evaluationOf(id, choices)?.Name ?? '';
}

function evaluationOf(id: string, { paramEvaluations, evaluationDashboard }: Choices): Evaluation | undefined {
  const inDashboard = (evaluationDashboard ?? []).flatMap(({ RootEvaluation, ChildrenEvaluation }) => [
    RootEvaluation,
    ...(ChildrenEvaluation ?? []),
  ]);
  return [...(paramEvaluations ?? []), ...inDashboard].find(({ EvaluationUId }) => EvaluationUId === id);
}

/** The fewest are the best. */
export function isReversedFigure({ kind, id }: Figure, choices: Choices): boolean {
  const evaluation = kind === 'evaluation' && evaluationOf(id, choices);
  return !!evaluation && isReversed(evaluation);
}
