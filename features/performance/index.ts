// What home pages show of somebody's performance.
export { createCurrentUserEvaluationDashboard } from './home/ActivityPerformance';
export { createEvaluationCards } from './home/EvaluationCards';
export { createFloatingButton } from './home/FloatingButton';
export { createMiniCards } from './home/MiniCards';
export { PerformanceButton } from './home/PerformanceButton';
