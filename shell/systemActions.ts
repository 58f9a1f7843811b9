import { createComplexAction, createSimpleAction, get, createRequestEpic, slice } from '#/data/core';
import type { Category, Party } from '#/data/records';
import { systemConst } from './systemConst';

export interface CategoryQuery {
  VisibilityCode?: string;
  CategoryStatus?: string;
  ParentCategoryId?: string | number;
  TopicUType?: string;
}

/** Values that components of a screen share through its store. */
export const systemAction = {
  startClientCredential: createSimpleAction<void>(systemConst.StartClientCredential),
  setMenuItems: createSimpleAction<unknown>(systemConst.SetMenuItems),
  setShowTooltip: createSimpleAction<boolean>(systemConst.SetShowTooltip),
  setActiveLeaderboard: createSimpleAction<number>(systemConst.setActiveLeaderboard),
  setShowBestTable: createSimpleAction<boolean>(systemConst.IsShowBestTable),
  setErrorMessage: createSimpleAction<string>(systemConst.ErrorMessage),
  setActiveTour: createSimpleAction<boolean>(systemConst.ActiveTour),
  setActiveFilter: createSimpleAction<unknown>(systemConst.ActiveFilter),
  setQuery: createSimpleAction<string>(systemConst.Query),
  setShowCardDetail: createSimpleAction<boolean>(systemConst.ShowCardDetail),
  setCardDetail: createSimpleAction<unknown>(systemConst.CardDetail),
  setActivePointStatus: createSimpleAction<string | null>(systemConst.ActivePointStatus),
  setActiveRegion: createSimpleAction<unknown>(systemConst.ActiveRegion),
  setActiveCity: createSimpleAction<unknown>(systemConst.ActiveCity),
  setActiveParamActivity: createSimpleAction<unknown>(systemConst.ActiveParamActivity),
  setActiveRegionPartyUId: createSimpleAction<string | null>(systemConst.ActiveRegionPartyUId),
  setActiveCityPartyUId: createSimpleAction<string | null>(systemConst.ActiveCityPartyUId),
  loadCurrentUserCategories: createComplexAction<CategoryQuery | void, Category[]>(
    systemConst.LoadCurrentUserCategories,
  ),
  setActivePeriodDefinationId: createSimpleAction<string | number | null>(systemConst.ActivePeriodDefinationId),
  loadCurrentUserManagers: createComplexAction<string | void, Party[]>(systemConst.LoadCurrentUserManagers),
  setActiveManager: createSimpleAction<string | null>(systemConst.SetActiveManager),
  setActiveTransactionValues: createSimpleAction<unknown>(systemConst.SetActiveTransactionValues),
  setConversationText: createSimpleAction<string | null>(systemConst.ConversationText),
  setShowTeamMembers: createSimpleAction<boolean>(systemConst.ShowTeamMembers),
  setActiveSheetButton: createSimpleAction<number>(systemConst.ActiveSheetButton),
};

const getCurrentUserCategories = get<CategoryQuery | void, Category[]>(
  '/api/Users/Current/Categories',
  'visibilityCode=VisibilityCode categoryStatus=CategoryStatus parentCategoryId=ParentCategoryId topicUType=TopicUType',
);
const getCurrentUserManagers = get<string | void, Party[]>('/api/Users/Current/Managers', 'expand={}');

export const systemEpic = {
  loadUserCurrentCategories: createRequestEpic(systemAction.loadCurrentUserCategories, getCurrentUserCategories),
  loadUserCurrentManagers: createRequestEpic(systemAction.loadCurrentUserManagers, getCurrentUserManagers),
};

const a = systemAction;

/** A store picks the values that its screen needs. */
export const systemReducer = {
  tooltip: slice<boolean>(false, a.setShowTooltip),
  activeLeaderboard: slice<number>(0, a.setActiveLeaderboard),
  showBest: slice<boolean>(false, a.setShowBestTable),
  errorMessage: slice<string>('', a.setErrorMessage),
  activeTour: slice<boolean>(false, a.setActiveTour),
  activeFilter: slice<unknown>(null, a.setActiveFilter),
  query: slice<string>('', a.setQuery),
  showCardDetail: slice<boolean>(false, a.setShowCardDetail),
  cardDetail: slice<unknown>(null, a.setCardDetail),
  activePointStatus: slice<string | null>(null, a.setActivePointStatus),
  activeRegion: slice<unknown>(null, a.setActiveRegion),
  activeCity: slice<unknown>(null, a.setActiveCity),
  activeParamActivity: slice<unknown>(null, a.setActiveParamActivity),
  activeRegionPartyUId: slice<string | null>(null, a.setActiveRegionPartyUId),
  activeCityPartyUId: slice<string | null>(null, a.setActiveCityPartyUId),
  categories: slice<Category[] | null>(null, a.loadCurrentUserCategories),
  activePeriodDefinationId: slice<string | number | null>(null, a.setActivePeriodDefinationId),
  managers: slice<Party[] | null>(null, a.loadCurrentUserManagers),
  activeManager: slice<string | null>(null, a.setActiveManager),
  activeTransactionValues: slice<unknown>(null, a.setActiveTransactionValues),
  conversationText: slice<string | null>(null, a.setConversationText),
  showTeamMembers: slice<boolean>(false, a.setShowTeamMembers),
  activeSheetButton: slice<number>(0, a.setActiveSheetButton),
};
