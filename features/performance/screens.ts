import { DataEntry } from './declaring/DataEntry';
import { EvaluationDetail } from './evaluations/EvaluationDetail';
import { EvoPieDashboard } from './evaluations/EvoPieDashboard';
import { GradingPerformance } from './months/GradingPerformance';
import { MonthlyPerformance } from './months/MonthlyPerformance';
import { EvoTrend } from './trend/EvoTrend';

export const screens = {
  DataEntry: () => DataEntry,
  EvaluationDetail: () => EvaluationDetail,
  EvoPieDashboard: () => EvoPieDashboard,
  GradingPerformance: () => GradingPerformance,
  MonthlyPerformance: () => MonthlyPerformance,
  EvoTrend: () => EvoTrend,
};
