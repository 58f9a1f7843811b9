/**
 * Codes in missions, their levels, tasks and prizes. The same letters mean different things in different fields, so
 * compare a field only with the codes that are named after it.
 */
export const mechanicCodes = {
  RewardUType: { Badge: 'BDG', Goods: 'GDS', Commission: 'CMN' },
  MissionUType: { Common: 'COM', Individual: 'IND' },
  MissionMechanism: { Limitless: 'LTS', Recursive: 'REC', Sequential: 'SEQ', Limited: 'LTD', Ratio: 'RAT' },
  MissionNodeUType: {
    Prerequisite: 'PER',
    Limited: 'LTD',
    Recursive: 'REC',
    Ratio: 'RAT',
    Limitless: 'LTS',
    Part: 'PRT',
  },
  MissionTaskUType: { Condition: 'CND', Limited: 'LTD', Recursive: 'REC', Ratio: 'RAT', Limitless: 'LTS' },
  MissionPrizeMechanism: { Basis: 'BAS', Fixed: 'FIX', Multiple: 'MLT', Percentage: 'PCT', Variable: 'VAR' },
  MissionPrizeType: { Reward: 'RWD', Score: 'SCR' },
  MissionPrizeDistType: { PerUser: 'PER', Dividing: 'DIV', Percentage: 'PCT' },
  MissionStatus: {
    Waiting: 'WTG',
    Continue: 'CON',
    Complete: 'APV',
    Completed: 'CMP',
    Finish: 'FIN',
    Cancel: 'CNL',
    Failure: 'FLR',
    Win: 'FIN',
    Lose: 'LOS',
  },
  MissionTaskStatus: { Continue: 'CON', Completed: 'CMP', Failure: 'FLR' },
} as const;
