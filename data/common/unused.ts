// No screen uses these yet, but other programs may.
import { emptyBody, get, getList, getPage, post } from '../core/calls';
import { actionOnly, defineDomain, setter } from '../core/domain';
import { handle_successPaged, on, reducer } from '../core/reducers';
import type { Avatar, Id, PagedResult, Period, PeriodDefinition, VersionInfo } from '../records';
import { api as usedApi } from './api';
import { actions as used } from './actions';
import { authInfo } from './reducers';

interface PageQuery {
  PageNumber?: number;
  PageSize?: number;
}

export const api = {
  getBlobAvatars: getPage<PageQuery | void, Avatar>('/api/Avatars', 'pageNumber=PageNumber pageSize=PageSize'),
  getParamDefinitions: get<string, unknown>('/api/ParamDefinition/{}'),
  getRefferals: getList<void, unknown>('/api/Users/Current/Refferals'),
  setRefferals: post<void, unknown>('/api/Users/Current/Refferals', emptyBody),
  getCurrentUserRefferalsParties: get<(PageQuery & { Status?: string }) | void, unknown>(
    '/api/Users/Current/Refferals/Parties',
    'status=Status pageNumber=PageNumber pageSize=PageSize',
  ),
};

const domain = defineDomain(
  'MYCOMMON',
  {
    loadCurrentMenuItems: actionOnly(),
    loadParamDefinitions: api.getParamDefinitions,
    loadBlobAvatars: api.getBlobAvatars,
    loadVersionInfo: usedApi.getVersionInfo,
    loadRefferals: api.getRefferals,
    setRefferals: api.setRefferals,
    loadCurrentUserRefferalsParties: api.getCurrentUserRefferalsParties,
  },
  {
    setActiveTour: setter<boolean>(),
    setShortId: setter<string | null>(),
    setClearFormData: setter<boolean>(),
    setSearchQuery: setter<string>(),
    setActiveEvaluationPeriodCode: setter<Id | null>(),
    setActiveScorePeriodCode: setter<Id | null>(),
    setActiveParamDefinition: setter<unknown>(),
    setActiveTourDefaultIndex: setter<number>(),
    setActiveTourSelect: setter<boolean>(),
    setActiveTourType: setter<string>(),
    setOrderBy: setter<string | null>(),
    /** "active", "inactive" or "background" */
    setDeviceState: setter<string | null>(),
  },
  {
    constants: {
      loadParamDefinitions: 'LoadParamDefinition',
      loadCurrentUserRefferalsParties: 'loadCurrentUserRefferalsParties',
    },
    types: {
      SetActiveTour: 'ADMINCOMMON/SETACTIVETOUR',
      SetActiveTourDefaultIndex: 'ADMINCOMMON/SETACTIVETOURDEFAULTINDEX',
      SetActiveTourSelect: 'ADMINCOMMON/SETACTIVETOURSELECT',
      SetActiveTourType: 'ADMINCOMMON/SETACTIVETOURTYPE',
      SetRefferals: 'MYCOMMON/SETREFFERAL',
    },
    epicNames: { loadParamDefinitions: 'loadParamDefinitionsByParam' },
  },
);
export const { consts, actions, epics } = domain;

const a = actions;

export const slices = {
  activeTour: reducer<boolean>(false, a.setActiveTour),
  shortId: reducer<string | null>(null, a.setShortId),
  searchQuery: reducer<string>('', a.setSearchQuery),
  isClearForm: reducer<boolean>(false, a.setClearFormData),
  activityPeriodDefinitions: reducer<PeriodDefinition[] | null>(null, used.loadActivityPeriodDefinitions),
  badgePeriodDefinitions: reducer<PeriodDefinition[] | null>(null, used.loadBadgePeriodDefinitions),
  lastMonthPeriods: reducer<Period[] | null>(null, used.loadLastMonthPeriods),
  paramDefinitions: reducer<unknown>(null, a.loadParamDefinitions),
  activeParamDefinition: reducer<unknown>(null, a.setActiveParamDefinition),
  evaluationPeriodDefinitions: reducer<PeriodDefinition[] | null>(null, used.loadEvaluationPeriodDefinitions),
  activeEvaluationPeriodCode: reducer<Id | null>('', a.setActiveEvaluationPeriodCode),
  activeTourIndex: reducer<number>(0, a.setActiveTourDefaultIndex),
  activeTourSelect: reducer<boolean>(false, a.setActiveTourSelect),
  activeTourType: reducer<string>('', a.setActiveTourType),
  scorePeriodDefinitions: reducer<PeriodDefinition[] | null>(null, used.loadScorePeriodDefinitions),
  activeScorePeriodCode: reducer<Id | null>('', a.setActiveScorePeriodCode),
  deviceState: reducer<string | null>(null, a.setDeviceState),
  refferals: reducer<unknown[] | null>(null, a.loadRefferals),
  refferalsParties: reducer<unknown>(null, a.loadCurrentUserRefferalsParties),
  tenant: authInfo('Tenant'),
  activePeriodCode: reducer<Id | null>('', used.setActivePeriodId),
  avatars: reducer<PagedResult<Avatar> | null>(null, on(handle_successPaged, a.loadBlobAvatars)),
  versionInfo: reducer<VersionInfo | '' | null>('', a.loadVersionInfo),
  orderBy: reducer<string | null>(null, a.setOrderBy),
};
