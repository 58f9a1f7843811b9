import type { ScoreInfo } from '#/data/records';

/** Returns the name of a score type. Servers send it in one field or the other. */
export const scoreName = ({ Name, ScoreTypeName }: Pick<ScoreInfo, 'Name' | 'ScoreTypeName'>): string =>
  Name || ScoreTypeName || '';
