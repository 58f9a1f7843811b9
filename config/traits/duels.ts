import type { Row } from './Row';

export const duelTraits = {
  /** The way into duels shows the way to their rankings, too. */
  ranksDuels: ['TuvWendax*', 'Velmora*', 'Dunmar*'],
  /** Duels are played in a league. */
  hasDuelLeague: ['Velmora*'],
  /** The catalogue of quizzes leads on to duels and surveys, over a picture or without one. */
  hasDuelCards: ['Velmora*', 'Solvar*'],
  hasPlainDuelCards: ['Solvar*'],
  duelBannerColor: { Vantrel: '#FFF1C2', others: '#F1FFFA' },
  /** While a rival is looked for, a picture stands in place of the sign. */
  hasRivalPicture: ['Dunmar', 'TuvWendax*'],
} as const satisfies Record<string, Row>;
