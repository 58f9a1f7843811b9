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
  setMenuItems: createSimpleAction<unknown>(systemConst.SetMenuItems),
  setShowTooltip: createSimpleAction<boolean>(systemConst.SetShowTooltip),
  setShowBestTable: createSimpleAction<boolean>(systemConst.IsShowBestTable),
  setActiveTour: createSimpleAction<boolean>(systemConst.ActiveTour),
  setActiveFilter: createSimpleAction<unknown>(systemConst.ActiveFilter),
  setShowCardDetail: createSimpleAction<boolean>(systemConst.ShowCardDetail),
  setCardDetail: createSimpleAction<unknown>(systemConst.CardDetail),
  loadCurrentUserCategories: createComplexAction<CategoryQuery | void, Category[]>(
    systemConst.LoadCurrentUserCategories,
  ),
  loadCurrentUserManagers: createComplexAction<string | void, Party[]>(systemConst.LoadCurrentUserManagers),
  setConversationText: createSimpleAction<string | null>(systemConst.ConversationText),
  setActiveSheetButton: createSimpleAction<number>(systemConst.ActiveSheetButton),

  // No screen uses the rest yet, but other programs may.
  startClientCredential: createSimpleAction<void>(systemConst.StartClientCredential),
  setActiveLeaderboard: createSimpleAction<number>(systemConst.setActiveLeaderboard),
  setErrorMessage: createSimpleAction<string>(systemConst.ErrorMessage),
  setQuery: createSimpleAction<string>(systemConst.Query),
  setActivePointStatus: createSimpleAction<string | null>(systemConst.ActivePointStatus),
  setActiveRegion: createSimpleAction<unknown>(systemConst.ActiveRegion),
  setActiveCity: createSimpleAction<unknown>(systemConst.ActiveCity),
  setActiveParamActivity: createSimpleAction<unknown>(systemConst.ActiveParamActivity),
  setActiveRegionPartyUId: createSimpleAction<string | null>(systemConst.ActiveRegionPartyUId),
  setActiveCityPartyUId: createSimpleAction<string | null>(systemConst.ActiveCityPartyUId),
  setActivePeriodDefinationId: createSimpleAction<string | number | null>(systemConst.ActivePeriodDefinationId),
  setActiveManager: createSimpleAction<string | null>(systemConst.SetActiveManager),
  setActiveTransactionValues: createSimpleAction<unknown>(systemConst.SetActiveTransactionValues),
  setShowTeamMembers: createSimpleAction<boolean>(systemConst.ShowTeamMembers),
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
  showBest: reducer<boolean>(false, a.setShowBestTable),
  activeTour: reducer<boolean>(false, a.setActiveTour),
  activeFilter: reducer<unknown>(null, a.setActiveFilter),
  showCardDetail: reducer<boolean>(false, a.setShowCardDetail),
  cardDetail: reducer<unknown>(null, a.setCardDetail),
  categories: reducer<Category[] | null>(null, a.loadCurrentUserCategories),
  managers: reducer<Party[] | null>(null, a.loadCurrentUserManagers),
  conversationText: reducer<string | null>(null, a.setConversationText),
  activeSheetButton: reducer<number>(0, a.setActiveSheetButton),

  // No screen uses the rest yet, but other programs may.
  activeLeaderboard: reducer<number>(0, a.setActiveLeaderboard),
  errorMessage: reducer<string>('', a.setErrorMessage),
  query: reducer<string>('', a.setQuery),
  activePointStatus: reducer<string | null>(null, a.setActivePointStatus),
  activeRegion: reducer<unknown>(null, a.setActiveRegion),
  activeCity: reducer<unknown>(null, a.setActiveCity),
  activeParamActivity: reducer<unknown>(null, a.setActiveParamActivity),
  activeRegionPartyUId: reducer<string | null>(null, a.setActiveRegionPartyUId),
  activeCityPartyUId: reducer<string | null>(null, a.setActiveCityPartyUId),
  activePeriodDefinationId: reducer<string | number | null>(null, a.setActivePeriodDefinationId),
  activeManager: reducer<string | null>(null, a.setActiveManager),
  activeTransactionValues: reducer<unknown>(null, a.setActiveTransactionValues),
  showTeamMembers: reducer<boolean>(false, a.setShowTeamMembers),
};
