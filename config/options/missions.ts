import type { Row } from './Row';

export const missionOptions = {
  /** Managers and administrators first see the missions that they follow, not their own. */
  followsMissions: ['Dunmar'],
  /** The style of the menus above a list of missions. */
  missionMenus: {
    'Velmora*': 'filledWhenActive',
    'Zarel*': 'allFilled',
    DunmarIfa: 'flat',
    'Solvar*': 'clear',
    others: 'plain',
  },

  /** Missions have a ranking of teams beside that of users. */
  ranksTeams: ['Solvar*', 'Orvik*', 'Velmora*', 'Dunmar*'],
  /** Tasks show all their values, each with its unit. */
  showsAllTaskValues: ['Dunmar', 'Zarel*'],
  hasTwoDecimalTasks: ['Dunmar'],
  /** Missions without prizes have no button for them. */
  hidesEmptyPrizes: ['DunmarIfa'],
  /** On the screen of a mission, the time of the last calculation has a label instead of an icon. */
  namesCalculation: {
    DunmarIfa: false,
    'Dunmar*': true,
    'Solvar*': true,
    'Orvik*': true,
    'Velmora*': true,
    others: false,
  },
  /** The same on the home screen. */
  namesHomeCalculation: ['Dunmar', 'Solvar*', 'Velmora*'],
} as const satisfies Record<string, Row>;
