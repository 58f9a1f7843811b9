export { EvoTrend } from './trend/EvoTrend';
