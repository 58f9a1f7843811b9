import type { Row } from './Row';

export const missionOptions = {
  /** Managers and administrators start with the missions that they follow, not with their own. */
  followsMissions: ['Dunmar'],
  /** The look of the menus above a list of missions. */
  missionMenus: {
    'Velmora*': 'filledWhenActive',
    'Zarel*': 'allFilled',
    DunmarIfa: 'flat',
    'Solvar*': 'clear',
    others: 'plain',
  },

  /** Missions also rank a person's whole team, beside the personal ranking. */
  ranksTeams: ['Solvar*', 'Orvik*', 'Velmora*', 'Dunmar*'],
  /** A row of a task's ranking shows all its values, with their own units. */
  showsAllTaskValues: ['Dunmar', 'Zarel*'],
  hasTwoDecimalTasks: ['Dunmar'],
  /** Many missions of this firm have no prizes. */
  hidesEmptyPrizes: ['DunmarIfa'],
  /** People know the time of the last calculation by a name, not by a sign: on a mission's page … */
  namesCalculation: {
    DunmarIfa: false,
    'Dunmar*': true,
    'Solvar*': true,
    'Orvik*': true,
    'Velmora*': true,
    others: false,
  },
  /** … and on the home page. */
  namesHomeCalculation: ['Dunmar', 'Solvar*', 'Velmora*'],
} as const satisfies Record<string, Row>;
