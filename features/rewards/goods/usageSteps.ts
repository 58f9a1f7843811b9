import { type Emitted, onDone, onRefused, type Run } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { UserReward } from '#/data/records';
import { type Notice, tell } from '#/ui-kit/dialog';
import { RxdErrorMessage } from '#/ui-kit/texts';

type Request = (typeof myMechanicAction)['useRequestUserReward' | 'changeUserRewardRequest'];

/** Asks for the use of one thing. */
export const requestUse = ({ UserRewardId }: UserReward) =>
  myMechanicAction.useRequestUserReward.trigger({ Status: 'DST', UserRewardId, StatusExplanation: 'User request' });

interface Following<S> {
  /** It has been done. */
  follow?: (run: Run<S>) => Emitted;
  refusal?: Pick<Notice, 'title' | 'icon'>;
}

/** What follows when somebody has asked for the use of a thing, or has taken it back. */
export function usageSteps<S>(request: Request, { follow, refusal }: Following<S> = {}) {
  return [
    onDone(request, (_result, run: Run<S>) => follow?.(run)),
    onRefused(request, ({ ErrorCode }) => tell({ ...refusal, text: { own: RxdErrorMessage(ErrorCode) } })),
  ];
}
