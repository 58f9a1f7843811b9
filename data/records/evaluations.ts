import type { Id, ValueInfo } from './common';

export interface Evaluation {
  EvaluationUId: string;
  Code?: string;
  Name?: string;
  Ordinal?: number;
  Icon?: string;
  /** Only its sign is shown. */
  GrowingRate?: number | null;
  CurrentValueInfos?: ValueInfo[] | null;
  PreviousValueInfos?: ValueInfo[] | null;
  /** HTML */
  CurrentTransactionSummary?: string | null;
  EvaluationType?: { EvaluationTypeId: Id };
}

/** An evaluation with those that make it up. */
export interface EvaluationDashboardItem {
  id?: Id;
  RootEvaluation: Evaluation;
  ChildrenEvaluation?: Evaluation[] | null;
}

/** Some firms get the performance of a person in the one form, some in the other. */
export type PerformanceEvaluation = (Evaluation & { RootEvaluation?: null }) | EvaluationDashboardItem;
