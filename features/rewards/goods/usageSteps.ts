import { type Emitted, onFailure, onSuccess, type Run } from '#/data/core';
import type { myMechanicAction } from '#/data/mechanic';
import { type Notice, tell } from '#/ui-kit/dialog';
import { RxdErrorMessage } from '#/ui-kit/texts';
import { errorCodeOf } from '../errorCodeOf';

type Request = (typeof myMechanicAction)['useRequestUserReward' | 'changeUserRewardRequest'];

interface Following<S> {
  /** It has been done. */
  follow: (run: Run<S>) => Emitted;
  /** Loads what is held: an answer that got lost may have been a yes. */
  reload: (run: Run<S>) => Emitted;
  refusal?: Pick<Notice, 'title' | 'icon'>;
}

/** What follows when somebody has asked for the use of a thing, or has taken it back. */
export function usageSteps<S>(
  request: Request,
  { follow, reload, refusal }: Following<S>,
) {
  const refuse = (error: unknown) => tell({ ...refusal, text: { own: RxdErrorMessage(errorCodeOf(error)) } });
  return [
    onSuccess(request, (result, run: Run<S>) => {
      if (result?.IsError) return refuse(result);
      return result && follow(run);
    }),
    onFailure(request, (error, run: Run<S>) => {
      refuse(error);
      return reload(run);
    }),
  ];
}
