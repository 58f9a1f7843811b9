import type { Row } from './Row';

export const contestOptions = {
  /** Main buttons and highlights on the screens of the outfit contests. */
  contestColor: { 'Solvar*': 'TertiaryColor', others: 'PrimaryColor' },
  /** The active menu item above the contests. Null means the default color. */
  contestMenuColor: { 'Velmora*': 'PrimaryDarkColor', others: null },
} as const satisfies Record<string, Row>;
