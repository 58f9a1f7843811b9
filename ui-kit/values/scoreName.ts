import type { ScoreInfo } from '#/data/records';

/** Servers name a kind of points in one field or the other. */
export const scoreName = ({ Name, ScoreTypeName }: Pick<ScoreInfo, 'Name' | 'ScoreTypeName'>): string =>
  Name || ScoreTypeName || '';
