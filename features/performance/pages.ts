export { DataEntry } from './declaring/DataEntry';
export { EvoTrend } from './trend/EvoTrend';
