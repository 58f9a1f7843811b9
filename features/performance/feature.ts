import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';

const screen = lazyScreens(() => import('./screens'));

export const performance = {
  screens: {
    DataEntry: screen('DataEntry'),
    EvaluationDetail: screen('EvaluationDetail'),
    EvoPieDashboard: screen('EvoPieDashboard'),
    EvoTrend: screen('EvoTrend'),
    GradingPerformance: screen('GradingPerformance'),
    MonthlyPerformance: screen('MonthlyPerformance'),
  },
  gallery: { Performance: async () => (await import('./performanceEntries')).performanceEntries },
} satisfies Feature;
