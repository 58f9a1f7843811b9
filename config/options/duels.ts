import type { Row } from './Row';

export const duelOptions = {
  /** The way into duels shows the way to their rankings, too. */
  ranksDuels: ['TuvWendax*', 'Velmora*', 'Dunmar*'],
  /** Duels are played in a league. */
  hasDuelLeague: ['Velmora*'],
  /** The catalogue of quizzes leads on to duels and surveys, over a picture or without one. */
  hasDuelCards: ['Velmora*', 'Solvar*'],
  hasPlainDuelCards: ['Solvar*'],
  duelBannerColor: { Vantrel: '#FFF1C2', others: '#F1FFFA' },
  /** What moves while a rival is looked for; null stands for the usual sign. */
  duelWaiting: { Dunmar: 'lens', 'TuvWendax*': 'radar', others: null },
  /** What stands between the two of a duel. */
  versus: { Dunmar: 'swords', others: 'letters' },
  /** At the end of a duel. That of an arena is the same everywhere. */
  duelEnd: { Dunmar: 'flag', others: 'medal' },
} as const satisfies Record<string, Row>;
