// Constants, types and epics whose names don't follow from the action's. Keep them, typos included.

export const activityNames = {
  types: {
    // Unlike in the other types, the capital I has a dot.
    LoadCurrentUserActivityCatalog: 'MYMECHAN\u0130C/LOADCURRENTUSERACTIVITYCATALOG',
    LoadActivityGroupsByParam: 'MYMECHANIC/ACTIVITYGROUPSBYPARAM',
    LoadUserActivityGroupsByParam: 'MYMECHANIC/USERACTIVITYGROUPSBYPARAM',
  },
  epicNames: { LoadCurrentUserActivityCatalog: 'loadCurrentUserActivityCatalog' },
} as const;

/**
 * "CURRRENT" has three R's in all three types. Types are compared as plain text, so code that
 * spells one out must match it letter for letter.
 */
export const evaluationNames = {
  types: {
    LoadCurrentUserEvaluations: 'MYMECHANIC/LOADCURRRENTUSEREVALUATIONS',
    LoadCurrentUserEvaluationDashboard: 'MYMECHANIC/LOADCURRRENTUSEREVALUATIONDASHBOARD',
    LoadCurrentUserEvaluationHistory: 'MYMECHANIC/LOADCURRRENTUSEREVALUATIONHISTORY',
  },
} as const;

/**
 * Two constants keep the small first letter of their action, and the third drops the final "s".
 * The epic names for aggregated forms and prize scores say "Form" where the actions say "Forms".
 */
export const formNames = {
  constants: {
    loadCurrentUserFormGroups: 'loadCurrentUserFormGroups',
    loadFormQuestions: 'loadFormQuestions',
    setCorrectAnswerIds: 'SetCorrectAnswerId',
  },
  epicNames: {
    answerQuestion: 'answerFormQuestion',
    loadCurrentUserFormsAggregated: 'loadCurrentUserFormAggregated',
    loadUserFormsAggregated: 'loadUserFormAggregated',
    loadCurrentUserFormsPrizeScores: 'loadCurrentUserFormPrizeScores',
    loadUserFormsPrizeScores: 'loadUserFormPrizeScores',
  },
} as const;

/**
 * The prefix ends in "CIC" here, so a search for "MYMECHANIC" doesn't find this type.
 */
export const formStatisticsNames = {
  constants: {
    loadTeammateUserDailyQuizStatSummaries: 'loadTeammateUserDailyQuizStatSummaries',
    loadMostValuableParties: 'loadMostValuableParties',
  },
  types: { LoadFormDefinitionDuels: 'MYMECHANCIC/LOADFORMDEFINITIONDUELS' },
} as const;

/**
 * `types` is keyed by the constant, not by the action. The action `loadUserMissionGroups` has the
 * constant "LoadUserMissionsGroups", and that name leads to the type
 * "MYMECHANIC/LOADUSERMISSIONGROUPS", without the extra "S". When a constant changes, its key in
 * `types` has to change with it.
 */
export const missionNames = {
  constants: {
    loadUserMissionGroups: 'LoadUserMissionsGroups',
    loadTeamMissionsExpandParam: 'LoadTeamMissionsParam',
  },
  types: { LoadUserMissionsGroups: 'MYMECHANIC/LOADUSERMISSIONGROUPS' },
  epicNames: { loadCurrentManagerSubUserMissionDetail: 'loadCurrentManagerSubUserMissionDetailWithUser' },
} as const;

/**
 * The first two types lack the "A" of "MECHANIC", and the third has "REWARD" where its key has
 * "Rewards". The epic names only move the word "Last".
 */
export const rewardNames = {
  types: {
    LoadGoodsGroups: 'MYMECHNIC/LOADGOODSGROUPS',
    LoadStoreGroups: 'MYMECHNIC/LOADSTOREGROUPS',
    LoadCurrentUserRewardsByRewardUId: 'MYMECHANIC/LOADCURRENTUSERREWARDBYREWARDUID',
  },
  epicNames: {
    loadLastUserBadges: 'loadUserLastBadges',
    loadUserGoodsLast: 'loadUserLastGoods',
    loadCurrentUserGoodsLast: 'loadCurrentLastUserGoods',
  },
} as const;

/**
 * "Aggreagted" appears both as a constant and as a key in `types`, so the two must stay equal,
 * although the type itself says "AGGREGATED". The four types of external, score and order
 * transactions have the prefix "MYMECHACNIC".
 */
export const transactionNames = {
  constants: { loadUserAggregatedManuelTransaction: 'LoadUserAggreagtedManuelTransaction' },
  types: {
    LoadUserAggreagtedManuelTransaction: 'MYMECHANIC/LOADUSERAGGREGATEDMANUELTRANSACTION',
    LoadAggregatedRewards: 'MYMECHANIC/LOADAGGREAGETEDREWARDS',
    LoadUserAggregatedRewards: 'MYMECHANIC/LOADUSERAGGREAGETEDREWARDS',
    LoadRewardsAggregated: 'MYMECHANIC/LOADREWARDSAGGREAGETED',
    LoadUserRewardsAggregated: 'MYMECHANIC/LOADUSERREWARDSAGGREAGETED',
    LoadGoodsAggregated: 'MYMECHANIC/LOADGOODSAGGREAGETED',
    LoadUserGoodsAggregated: 'MYMECHANIC/LOADUSERGOODSAGGREAGETED',
    LoadAggregatedMissions: 'MYMECHANIC/LOADAGGREAGETEDMISSIONS',
    LoadCurrentUserExternalTransactions: 'MYMECHACNIC/LOADCURRENTUSEREXTERNALTRANSACTIONS',
    LoadCurrentUserScoreTransactions: 'MYMECHACNIC/LOADCURRENTUSERSCORETRANSACTIONS',
    LoadUserScoreTransactions: 'MYMECHACNIC/LOADUSERSCORETRANSACTIONS',
    LoadCurrentUserOrderTransactions: 'MYMECHACNIC/LOADCURRENTUSERORDERTRANSACTIONS',
  },
  epicNames: {
    LoadCurrentUserFundrixCard: 'loadCurrentUserFundrixCard',
    saveFundrixUserCard: 'saveUserFundrixCard',
  },
} as const;
