import type { Evaluation, ValueInfo } from '#/data/records';

/** How much of the whole an evaluation is, in per cent; the server marks that value with an id of its own. */
export const shareOf = ({ CurrentValueInfos }: Evaluation): ValueInfo | undefined =>
  CurrentValueInfos?.find(({ Id }) => String(Id) === '-1');
