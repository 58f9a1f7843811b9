import type { NativeLoader } from './NativeLoader';

export * from './actions';
export * from './actionStatuses';
export { hasReason, parseResponse, refusalOf } from './parseResponse';
export * from './ajax';
export type { SliceApi, RequestResult, Failure } from './sliceApi';
export * from './calls';
export * from './clearing';
export * from './combineUrlParams';
export * from './combineUrls';
export * from './compare';
export * from './createScreenStore';
export * from './decimals';
export * from './domain';
export * from './tags';
export * from './withDuplicateCheck';
export * from './withRestartWarning';
export { type AnyPage, isSameList, setScrolledDown } from './listPages';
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
export * from './epics';
export * from './requestHandlers';
export { staleTimeMs } from './queryCache';
export * from './failedTriggers';
export * from './signature';
export * from './reducers';
export * from './tokenClaims';
export * from './turkishCase';
export * from './parseNumber';
export { focusedStore, useScreenStore } from './useScreenStore';
export * from './uuidv4';
export * from './wp';

export type { StateOf as IState } from './createScreenStore';
export type LifeCycle = Pick<NativeLoader, 'onFocus' | 'onBlur'>;
