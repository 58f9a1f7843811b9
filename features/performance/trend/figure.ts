import { settings } from '#/config/settings';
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
import { highestFirst } from '#/ui-kit/values/highestFirst';
import { scoreName } from '#/ui-kit/values/scoreName';
import { activitiesOf, isEverything, isReversed } from '../figures';

/** What the trend shows: an activity, a type of points or an evaluation. */
export interface Figure {
  kind: 'activity' | 'score' | 'evaluation';
  id: string;
  /** The name under which the user chose it. */
  name?: string;
}

/** The figures and periods to choose from. Null while they are loading. */
export interface Choices {
  paramActivities: ActivityGroup[] | null;
  paramScores: ScoreInfo[] | null;
  paramEvaluations: Evaluation[] | null;
  evaluationDashboard: EvaluationDashboardItem[] | null;
  activityPeriods: PeriodDefinition[] | null;
  scorePeriods: PeriodDefinition[] | null;
  evaluationPeriods: PeriodDefinition[] | null;
}

/** The chosen kind of period for each kind of figure. */
export type ChosenPeriods = Readonly<Partial<Record<Figure['kind'], Id>>>;

const highest = (activities: readonly Activity[] | null | undefined) => highestFirst(activities ?? [])[0];

/** Returns the groups of evaluations to choose from. The pie chart has a screen of its own. */
export const evaluationGroupsOf = ({ evaluationDashboard }: Pick<Choices, 'evaluationDashboard'>) =>
  (evaluationDashboard ?? []).filter(({ RootEvaluation }) => RootEvaluation.Code !== settings.pieEvaluationCode);

/**
 * Returns the default figure: an activity, or else points, or else an evaluation. Null while they are loading, and for
 * users without figures.
 */
export function firstFigure(choices: Choices): Figure | null {
  const { paramActivities, paramScores, paramEvaluations } = choices;
  if (!paramActivities) return null;
  const top = highest(paramActivities[0]?.Activities);
  if (top) return { kind: 'activity', id: (highest(top.Children) ?? top).ActivityUId };
  if (!paramScores) return null;
  const score = paramScores[0]?.ScoreTypeId;
  if (score != null) return { kind: 'score', id: String(score) };
  if (!paramEvaluations) return null;
  const evaluation = paramEvaluations[0] ?? evaluationGroupsOf(choices)[0]?.RootEvaluation;
  return evaluation ? { kind: 'evaluation', id: evaluation.EvaluationUId } : null;
}

/** Returns the kinds of periods that a figure has. */
export function periodsFor({ kind }: Figure, choices: Choices): PeriodDefinition[] {
  if (kind === 'score') return choices.scorePeriods ?? [];
  if (kind === 'activity') return choices.activityPeriods ?? [];
  return highestFirst(choices.evaluationPeriods ?? []);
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
    // The choices may lack this activity, or are still loading.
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

/** True if lower values are better. */
export function isReversedFigure({ kind, id }: Figure, choices: Choices): boolean {
  const evaluation = kind === 'evaluation' && evaluationOf(id, choices);
  return !!evaluation && isReversed(evaluation);
}
