import type { Evaluation, ValueInfo } from '#/data/records';

/** Returns the evaluation's percentage of the whole, which the server sends as the value with the id -1. */
export const shareOf = ({ CurrentValueInfos }: Evaluation): ValueInfo | undefined =>
  CurrentValueInfos?.find(({ Id }) => String(Id) === '-1');
