import type { Row } from './Row';

export const journeyOptions = {
  /** Null means the default text, also below. */
  journeyStart: { Vantrel: 'YOLCULUĞA BAŞLA', others: null },
  journeyProgress: { 'TuvWendax*': 'Yolculuk', others: null },
  /** Chapters show the user's progress, but not the points earned. */
  hidesChapterScores: ['TuvWendax*', 'Medrova*'],
  /** All chapters except the first one are darker. */
  darkensLaterChapters: ['TuvWendax*'],
} as const satisfies Record<string, Row>;
