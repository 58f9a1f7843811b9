import { createComplexAction, createSimpleAction, getList, registerRequest, reducer } from '#/data/core';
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

const getCurrentUserCategories = getList<CategoryQuery | void, Category>(
  '/api/Users/Current/Categories',
  'visibilityCode=VisibilityCode categoryStatus=CategoryStatus parentCategoryId=ParentCategoryId topicUType=TopicUType',
);
const getCurrentUserManagers = getList<string | void, Party>('/api/Users/Current/Managers', 'expand={}');

export const systemEpic = {
  loadUserCurrentCategories: registerRequest(systemAction.loadCurrentUserCategories, getCurrentUserCategories),
  loadUserCurrentManagers: registerRequest(systemAction.loadCurrentUserManagers, getCurrentUserManagers),
};

const a = systemAction;

/** A store picks the values that its screen needs. */
export const systemReducer = {
  tooltip: reducer<boolean>(false, a.setShowTooltip),
  activeLeaderboard: reducer<number>(0, a.setActiveLeaderboard),
  showBest: reducer<boolean>(false, a.setShowBestTable),
  errorMessage: reducer<string>('', a.setErrorMessage),
  activeTour: reducer<boolean>(false, a.setActiveTour),
  activeFilter: reducer<unknown>(null, a.setActiveFilter),
  query: reducer<string>('', a.setQuery),
  showCardDetail: reducer<boolean>(false, a.setShowCardDetail),
  cardDetail: reducer<unknown>(null, a.setCardDetail),
  activePointStatus: reducer<string | null>(null, a.setActivePointStatus),
  activeRegion: reducer<unknown>(null, a.setActiveRegion),
  activeCity: reducer<unknown>(null, a.setActiveCity),
  activeParamActivity: reducer<unknown>(null, a.setActiveParamActivity),
  activeRegionPartyUId: reducer<string | null>(null, a.setActiveRegionPartyUId),
  activeCityPartyUId: reducer<string | null>(null, a.setActiveCityPartyUId),
  categories: reducer<Category[] | null>(null, a.loadCurrentUserCategories),
  activePeriodDefinationId: reducer<string | number | null>(null, a.setActivePeriodDefinationId),
  managers: reducer<Party[] | null>(null, a.loadCurrentUserManagers),
  activeManager: reducer<string | null>(null, a.setActiveManager),
  activeTransactionValues: reducer<unknown>(null, a.setActiveTransactionValues),
  conversationText: reducer<string | null>(null, a.setConversationText),
  showTeamMembers: reducer<boolean>(false, a.setShowTeamMembers),
  activeSheetButton: reducer<number>(0, a.setActiveSheetButton),
};
