export { DataEntry } from './declaring/DataEntry';
export { EvaluationDetail } from './evaluations/EvaluationDetail';
export { EvoPieDashboard } from './evaluations/EvoPieDashboard';
export { GradingPerformance } from './months/GradingPerformance';
export { MonthlyPerformance } from './months/MonthlyPerformance';
export { EvoTrend } from './trend/EvoTrend';
