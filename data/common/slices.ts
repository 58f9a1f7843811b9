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
import { handle_successPaged, on, slice } from '../core/slices';
import type { PingResult } from './actions';
import { myCommonAction as a } from './actions';

/** One part of the response to `loadAuthInfo`. */
const authInfo = <K extends keyof AuthInfo>(part: K) =>
  slice<NonNullable<AuthInfo[K]> | null>(
    null,
    on((_state, { payload }: ActionRecord<AuthInfo | null>) => payload?.[part] ?? null, a.loadAuthInfo),
  );

export const myCommonReducer = {
  connectionStatus: slice<PingResult | null>(null, a.setConnectionStatus),
  units: slice<Unit[] | null>(null, a.loadUnits),
  userApps: slice<App[] | null>(null, a.loadUserApps, a.loadCurrentUserApps),
  app: authInfo('App'),
  userInfo: authInfo('User'),
  activeActivityPeriodCode: slice<Id | null>('', a.setActiveActivityPeriodCode),
  activeBadgePeriodCode: slice<Id | null>('', a.setActiveBadgePeriodCode),
  periods: slice<PeriodDefinition[] | null>(null, a.loadPeriodDefinitionByParam),
  channels: slice<CodeValue[] | null>(null, a.loadCurrentUserChannels),
  params: slice<ParamDefinition[] | null>(null, a.loadCurrentUserParams),
  activeTour: slice<boolean>(false, a.setActiveTour),
  fieldDefinitions: slice<FieldDefinition[] | null>(null, a.loadFieldDefinitions),

  // No screen uses the rest of this list yet.
  shortId: slice<string | null>(null, a.setShortId),
  searchQuery: slice<string>('', a.setSearchQuery),
  isClearForm: slice<boolean>(false, a.setClearFormData),
  activityPeriodDefinitions: slice<PeriodDefinition[] | null>(null, a.loadActivityPeriodDefinitions),
  badgePeriodDefinitions: slice<PeriodDefinition[] | null>(null, a.loadBadgePeriodDefinitions),
  lastMonthPeriods: slice<Period[] | null>(null, a.loadLastMonthPeriods),
  paramDefinitions: slice<unknown>(null, a.loadParamDefinitions),
  activeParamDefinition: slice<unknown>(null, a.setActiveParamDefinition),
  evaluationPeriodDefinitions: slice<PeriodDefinition[] | null>(null, a.loadEvaluationPeriodDefinitions),
  activeEvaluationPeriodCode: slice<Id | null>('', a.setActiveEvaluationPeriodCode),
  activeTourIndex: slice<number>(0, a.setActiveTourDefaultIndex),
  activeTourSelect: slice<boolean>(false, a.setActiveTourSelect),
  activeTourType: slice<string>('', a.setActiveTourType),
  scorePeriodDefinitions: slice<PeriodDefinition[] | null>(null, a.loadScorePeriodDefinitions),
  activeScorePeriodCode: slice<Id | null>('', a.setActiveScorePeriodCode),
  deviceState: slice<string | null>(null, a.setDeviceState),
  refferals: slice<unknown[] | null>(null, a.loadRefferals),
  refferalsParties: slice<unknown>(null, a.loadCurrentUserRefferalsParties),
  tenant: authInfo('Tenant'),
  activePeriodCode: slice<Id | null>('', a.setActivePeriodId),
  avatars: slice<PagedResult<Avatar> | null>(null, on(handle_successPaged, a.loadBlobAvatars)),
  versionInfo: slice<VersionInfo | '' | null>('', a.loadVersionInfo),
  orderBy: slice<string | null>(null, a.setOrderBy),
};
