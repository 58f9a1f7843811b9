export * from './api';
export * from './actions';
export * from './reducers';
export * from './typeCodes';
