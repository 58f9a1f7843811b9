import type { Id } from '../records';
import { defineDomain, setter } from '../core/domain';
import { api } from './api';
import { irregularNames } from './irregularNames';

/** How fast the tenant's server responds. */
export interface PingResult {
  address: string;
  port: number;
  attempts: number;
  /** milliseconds */
  avg?: number;
  max?: number;
  min?: number;
  results?: { seq: number; time?: number; err?: unknown }[];
}

export const { consts, actions, epics } = defineDomain(
  'MYCOMMON',
  {
    loadUnits: api.getUnits,
    loadCurrentUserApps: api.getCurrentUserApps,
    loadAuthInfo: api.getAuthInfo,
    loadCurrentUserParams: api.getCurrentUserParam,
    loadCurrentUserChannels: api.getCurrentUserChannels,
    loadPeriodDefinitionByParam: api.getPeriodDefinitionsByParam,
    loadLastMonthPeriods: api.getLastMonths,
    loadActivityPeriodDefinitions: api.getActivityPeriodDefinitionsByParam,
    loadEvaluationPeriodDefinitions: api.getEvaluationPeriodDefinitionsByParam,
    loadBadgePeriodDefinitions: api.getBadgePeriodDefinitionsByParam,
    loadScorePeriodDefinitions: api.getScorePeriodDefinitionsByParam,
    saveUserFields: api.saveUserFields,
    uploadImage: api.uploadImage,
    loadFieldDefinitions: api.getFieldDefinitions,
    setLoggerLog: api.loggerLog,

    // No screen sends the rest yet, but some of the screens' values listen to it.
    loadUserApps: api.getUserApps,
  },
  {
    setPingRequest: setter<boolean>(),
    setConnectionStatus: setter<PingResult | null>(),
    setActivePeriodId: setter<Id | null>(),
    // Despite their names, actions that end in `PeriodCode` take the period's id.
    setActiveActivityPeriodCode: setter<Id | null>(),
    setActiveBadgePeriodCode: setter<Id | null>(),
  },
  irregularNames,
);
