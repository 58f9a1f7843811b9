import type { Row } from './Row';

export const journeyOptions = {
  /** Null stands for the usual words. */
  journeyStart: { Vantrel: 'YOLCULUĞA BAŞLA', others: null },
  journeyProgress: { 'TuvWendax*': 'Yolculuk', others: null },
  /** A chapter tells how far somebody is, but not what it has brought. */
  hidesChapterScores: ['TuvWendax*', 'Medrova*'],
  /** All chapters but the first are darkened. */
  darkensLaterChapters: ['TuvWendax*'],
} as const satisfies Record<string, Row>;
