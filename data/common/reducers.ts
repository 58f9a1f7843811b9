import type {
  App,
  AuthInfo,
  Avatar,
  CodeValue,
  FieldDefinition,
  Id,
  PagedResult,
  ParamDefinition,
  Period,
  PeriodDefinition,
  Unit,
  VersionInfo,
} from '../records';
import type { ActionRecord } from '../core/actions';
import { handle_successPaged, on, reducer } from '../core/reducers';
import type { PingResult } from './actions';
import { myCommonAction as a } from './actions';

/** One part of the response to `loadAuthInfo`. */
const authInfo = <K extends keyof AuthInfo>(part: K) =>
  reducer<NonNullable<AuthInfo[K]> | null>(
    null,
    on((_state, { payload }: ActionRecord<AuthInfo | null>) => payload?.[part] ?? null, a.loadAuthInfo),
  );

export const myCommonReducer = {
  connectionStatus: reducer<PingResult | null>(null, a.setConnectionStatus),
  units: reducer<Unit[] | null>(null, a.loadUnits),
  userApps: reducer<App[] | null>(null, a.loadUserApps, a.loadCurrentUserApps),
  app: authInfo('App'),
  userInfo: authInfo('User'),
  activeActivityPeriodCode: reducer<Id | null>('', a.setActiveActivityPeriodCode),
  activeBadgePeriodCode: reducer<Id | null>('', a.setActiveBadgePeriodCode),
  periods: reducer<PeriodDefinition[] | null>(null, a.loadPeriodDefinitionByParam),
  channels: reducer<CodeValue[] | null>(null, a.loadCurrentUserChannels),
  params: reducer<ParamDefinition[] | null>(null, a.loadCurrentUserParams),
  activeTour: reducer<boolean>(false, a.setActiveTour),
  fieldDefinitions: reducer<FieldDefinition[] | null>(null, a.loadFieldDefinitions),

  // No screen uses the rest of this list yet.
  shortId: reducer<string | null>(null, a.setShortId),
  searchQuery: reducer<string>('', a.setSearchQuery),
  isClearForm: reducer<boolean>(false, a.setClearFormData),
  activityPeriodDefinitions: reducer<PeriodDefinition[] | null>(null, a.loadActivityPeriodDefinitions),
  badgePeriodDefinitions: reducer<PeriodDefinition[] | null>(null, a.loadBadgePeriodDefinitions),
  lastMonthPeriods: reducer<Period[] | null>(null, a.loadLastMonthPeriods),
  paramDefinitions: reducer<unknown>(null, a.loadParamDefinitions),
  activeParamDefinition: reducer<unknown>(null, a.setActiveParamDefinition),
  evaluationPeriodDefinitions: reducer<PeriodDefinition[] | null>(null, a.loadEvaluationPeriodDefinitions),
  activeEvaluationPeriodCode: reducer<Id | null>('', a.setActiveEvaluationPeriodCode),
  activeTourIndex: reducer<number>(0, a.setActiveTourDefaultIndex),
  activeTourSelect: reducer<boolean>(false, a.setActiveTourSelect),
  activeTourType: reducer<string>('', a.setActiveTourType),
  scorePeriodDefinitions: reducer<PeriodDefinition[] | null>(null, a.loadScorePeriodDefinitions),
  activeScorePeriodCode: reducer<Id | null>('', a.setActiveScorePeriodCode),
  deviceState: reducer<string | null>(null, a.setDeviceState),
  refferals: reducer<unknown[] | null>(null, a.loadRefferals),
  refferalsParties: reducer<unknown>(null, a.loadCurrentUserRefferalsParties),
  tenant: authInfo('Tenant'),
  activePeriodCode: reducer<Id | null>('', a.setActivePeriodId),
  avatars: reducer<PagedResult<Avatar> | null>(null, on(handle_successPaged, a.loadBlobAvatars)),
  versionInfo: reducer<VersionInfo | '' | null>('', a.loadVersionInfo),
  orderBy: reducer<string | null>(null, a.setOrderBy),
};
