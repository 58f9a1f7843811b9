import type { Row } from './Row';

export const homeTraits = {
  /** The name under which the server keeps the missions of the home page, in the tabbed shell. */
  homeMissions: {
    // These have other things on their home, or cards of their own for their missions.
    Lumbek: null,
    370: null,
    380: null,
    390: null,
    480: null,
    550: null,
    470: 'HomeMissions',
    others: 'HomeMission',
  },
  /** Each page of the home's missions is named for its level, not all of them for the mission in view. */
  namesHomeLevels: ['Solvar'],
  /** The end of a gauge is written the English way. */
  hasEnglishGauges: ['Solvar*'],
  /** Of a ranking's first ones, the home shows the place, too. */
  showsRankTop: ['Velmora*'],
  /** Something lies along the lower edge of the home page, which the manager's button must not cover. */
  hasHighManagerButton: ['Velmora*'],
} as const satisfies Record<string, Row>;
