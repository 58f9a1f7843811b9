import type { NativeLoader } from './NativeLoader';

export * from './actions';
export * from './actionStatuses';
export * from './ajax';
export * from './calls';
export * from './clearing';
export * from './combineUrlParams';
export * from './combineUrls';
export * from './domain';
export * from './epics';
export * from './failedTriggers';
export { type AnyPage, isSameList, setScrolledDown } from './listPages';
export * from './NativeLoader';
export { parseBoolean } from './normalize';
export { hasReason, parseResponse, refusalOf } from './parseResponse';
export * from './PexaLog';
export * from './reducers';
export * from './requestHandlers';
export {
  setScreenHandleFactory,
  BaseScreenHandle,
  createScreenHandle,
  type ScreenHandle,
  focusedScreen,
} from './screenHandle';
export * from './signature';
export * from './tags';
export * from './tokenClaims';
export * from './withDuplicateCheck';
export * from './withRestartWarning';

export * from './store/createScreenStore';
export { unhandledMutationFailure } from './store/handleResponse';
export type { FailedRequests, RequestStates } from './store/namedSlice';
export { staleTimeMs } from './store/queryCache';
export type { Failure, RequestResult, ScreenStore, SliceApi, StateOf } from './store/screenStore';
export { focusedStore, useScreenStore } from './store/useScreenStore';

export * from './values/ageOf';
export * from './values/compare';
export * from './values/decimals';
export * from './values/getMemberValue';
export * from './values/getPlatformAssets';
export * from './values/isSameId';
export * from './values/nFormatter';
export * from './values/numberSeparator';
export * from './values/parseNumber';
export * from './values/turkishCase';
export * from './values/uuidv4';
export * from './values/wp';

export type { StateOf as IState } from './store/screenStore';
export type LifeCycle = Pick<NativeLoader, 'onFocus' | 'onBlur'>;
