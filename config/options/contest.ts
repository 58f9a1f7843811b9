import type { Row } from './Row';

export const contestOptions = {
  /** Main buttons and marks on the pages of the outfit contests. */
  contestColor: { 'Solvar*': 'TertiaryColor', others: 'PrimaryColor' },
  /** The chosen menu above the contests, where it is not that of other pages. */
  contestMenuColor: { 'Velmora*': 'PrimaryDarkColor', others: null },
} as const satisfies Record<string, Row>;
