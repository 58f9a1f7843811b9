import type { ActivityTransaction, EvaluationDashboardItem } from '#/data/records';

export interface EvoTrendParams {
  /** The evaluation or activity to start with. Its name becomes the title. */
  evaluationUId?: string;
  evaluationName?: string;
  activityUId?: string;
  activityName?: string;
}

export interface DataEntryParams {
  /** The declaration to edit. */
  detail?: ActivityTransaction;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      DataEntry: DataEntryParams | undefined;
      EvaluationDetail: { item?: EvaluationDashboardItem } | undefined;
      EvoPieDashboard: { evaluationDashboard?: EvaluationDashboardItem } | undefined;
      EvoTrend: EvoTrendParams | undefined;
      GradingPerformance: undefined;
      MonthlyPerformance: undefined;
    }
  }
}
