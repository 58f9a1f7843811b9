export * from './api';
export * from './actions';
export * from './slices';
export * from './typeCodes';
