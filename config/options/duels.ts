import type { Row } from './Row';

export const duelOptions = {
  /** The start screen of duels links to their rankings. */
  ranksDuels: ['TuvWendax*', 'Velmora*', 'Dunmar*'],
  hasDuelLeague: ['Velmora*'],
  /** The list of quizzes also has cards for duels and surveys. Plain ones have no picture. */
  hasDuelCards: ['Velmora*', 'Solvar*'],
  hasPlainDuelCards: ['Solvar*'],
  duelBannerColor: { Vantrel: '#FFF1C2', others: '#F1FFFA' },
  /** The animation while the server looks for an opponent. Null means the default icon. */
  duelWaiting: { Dunmar: 'lens', 'TuvWendax*': 'radar', others: null },
  /** The animation between the two players. */
  versus: { Dunmar: 'swords', others: 'letters' },
  /** The animation at the end of a duel, but not of an arena. */
  duelEnd: { Dunmar: 'flag', others: 'medal' },
} as const satisfies Record<string, Row>;
