// Constants, types and epics whose names don't follow from the action's. Keep them, typos included.

export const irregularNames = {
  constants: {
    loadFieldDefinitions: 'loadFieldDefinitions',
    setLoggerLog: 'setLoggerLog',
  },
  types: {
    SetActivePeriodId: 'MYCOMMON/LOADSETACTIVEPERIODID',
    loadFieldDefinitions: 'MYCOMMON/LOADFIELDDEFINATIONS',
  },
  epicNames: {
    loadActivityPeriodDefinitions: 'loadActivityPeriodDefinitionsByParam',
    loadEvaluationPeriodDefinitions: 'loadEvaluationPeriodDefinitionsByParam',
    loadBadgePeriodDefinitions: 'loadBadgePeriodDefinitionsByParam',
    loadScorePeriodDefinitions: 'loadScorePeriodDefinitionsByParam',
    loadFieldDefinitions: 'loadFieldDefination',
    setLoggerLog: 'saveLoggerLog',
  },
} as const;
