export * from './actions';
export * from './api';
export * from './reducers';
