import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';

const page = lazyPages(() => import('./pages'));

export const performance = {
  pages: {
    DataEntry: page('DataEntry'),
    EvaluationDetail: page('EvaluationDetail'),
    EvoPieDashboard: page('EvoPieDashboard'),
    EvoTrend: page('EvoTrend'),
    GradingPerformance: page('GradingPerformance'),
    MonthlyPerformance: page('MonthlyPerformance'),
  },
  gallery: { Performance: async () => (await import('./performanceEntries')).performanceEntries },
} satisfies Feature;
