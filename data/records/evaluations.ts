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

/** An evaluation and its parts. */
export interface EvaluationDashboardItem {
  id?: Id;
  RootEvaluation: Evaluation;
  ChildrenEvaluation?: Evaluation[] | null;
}

/** Which of the two the server sends depends on the tenant. */
export type PerformanceEvaluation = (Evaluation & { RootEvaluation?: null }) | EvaluationDashboardItem;
