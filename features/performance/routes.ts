import type { ActivityTransaction, EvaluationDashboardItem } from '#/data/records';

export interface EvoTrendParams {
  /** What the page begins with; its name becomes the title. */
  evaluationUId?: string;
  evaluationName?: string;
  activityUId?: string;
  activityName?: string;
}

export interface DataEntryParams {
  /** A declaration to be changed. */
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
