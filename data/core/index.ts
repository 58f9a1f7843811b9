import type { NativeLoader } from './NativeLoader';

export * from './actions';
export * from './actionStatuses';
export { admitted, refusalOf } from './admitted';
export * from './ajax';
export type { Asking, End, Failure } from './asking';
export * from './calls';
export * from './clearing';
export * from './combineUrlParams';
export * from './combineUrls';
export * from './compare';
export * from './createScreenStore';
export * from './decimals';
export * from './domain';
export * from './facts';
export * from './findable';
export { type AnyPage, isSameList, keepPlace } from './furtherPages';
export * from './getMemberValue';
export * from './getPlatformAssets';
export * from './isSameId';
export type { FailedRequests, RequestStates } from './namedSlice';
export * from './NativeLoader';
export * from './nFormatter';
export * from './numberSeparator';
export * from './PexaLog';
export {
  setScreenHandleFactory,
  BaseScreenHandle,
  createScreenHandle,
  type ScreenHandle,
  focusedScreen,
} from './screenHandle';
export * from './pipelines';
export { keptMs } from './questions';
export * from './retryRequests';
export * from './signature';
export * from './slices';
export * from './tokenClaims';
export * from './turkishCase';
export * from './typedNumber';
export { focusedStore, useScreenStore } from './useScreenStore';
export * from './uuidv4';
export * from './wp';

/** What a screen's store holds, and the moments at which a screen is told to act. */
export type { StateOf as IState } from './createScreenStore';
export type LifeCycle = Pick<NativeLoader, 'onFocus' | 'onBlur'>;
