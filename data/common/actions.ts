import type { Id } from '../records';
import { defineDomain, actionOnly, setter } from '../core/domain';
import { myCommonApi as api } from './api';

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

const domain = defineDomain(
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

    // No screen uses the rest of this list yet.
    loadUserApps: api.getUserApps,
    loadCurrentMenuItems: actionOnly(),
    loadParamDefinitions: api.getParamDefinitions,
    loadBlobAvatars: api.getBlobAvatars,
    loadVersionInfo: api.getVersionInfo,
    loadRefferals: api.getRefferals,
    setRefferals: api.setRefferals,
    loadCurrentUserRefferalsParties: api.getCurrentUserRefferalsParties,
  },
  {
    setPingRequest: setter<boolean>(),
    setConnectionStatus: setter<PingResult | null>(),
    setActivePeriodId: setter<Id | null>(),
    // Despite their names, actions that end in `PeriodCode` take the period's id.
    setActiveActivityPeriodCode: setter<Id | null>(),
    setActiveBadgePeriodCode: setter<Id | null>(),
    setActiveTour: setter<boolean>(),

    // No screen uses the rest of this list yet.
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
  // These constants, types and epics have names that don't follow from those above. Keep them, typos included.
  {
    constants: {
      loadParamDefinitions: 'LoadParamDefinition',
      loadCurrentUserRefferalsParties: 'loadCurrentUserRefferalsParties',
      loadFieldDefinitions: 'loadFieldDefinitions',
      setLoggerLog: 'setLoggerLog',
    },
    types: {
      SetActivePeriodId: 'MYCOMMON/LOADSETACTIVEPERIODID',
      SetActiveTour: 'ADMINCOMMON/SETACTIVETOUR',
      SetActiveTourDefaultIndex: 'ADMINCOMMON/SETACTIVETOURDEFAULTINDEX',
      SetActiveTourSelect: 'ADMINCOMMON/SETACTIVETOURSELECT',
      SetActiveTourType: 'ADMINCOMMON/SETACTIVETOURTYPE',
      SetRefferals: 'MYCOMMON/SETREFFERAL',
      loadFieldDefinitions: 'MYCOMMON/LOADFIELDDEFINATIONS',
    },
    epicNames: {
      loadActivityPeriodDefinitions: 'loadActivityPeriodDefinitionsByParam',
      loadEvaluationPeriodDefinitions: 'loadEvaluationPeriodDefinitionsByParam',
      loadBadgePeriodDefinitions: 'loadBadgePeriodDefinitionsByParam',
      loadScorePeriodDefinitions: 'loadScorePeriodDefinitionsByParam',
      loadParamDefinitions: 'loadParamDefinitionsByParam',
      loadFieldDefinitions: 'loadFieldDefination',
      setLoggerLog: 'saveLoggerLog',
    },
  },
);

export const myCommonConst = domain.consts;
export const myCommonAction = domain.actions;
export const myCommonEpic = domain.epics;
