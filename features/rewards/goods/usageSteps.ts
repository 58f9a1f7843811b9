import { type Emitted, onDone, onRefused, onUnknown, type Run } from '#/data/core';
import type { myMechanicAction } from '#/data/mechanic';
import { type Notice, tell, tellUnknown } from '#/ui-kit/dialog';
import { RxdErrorMessage } from '#/ui-kit/texts';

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
  return [
    onDone(request, (_result, run: Run<S>) => follow(run)),
    onRefused(request, ({ ErrorCode }) => tell({ ...refusal, text: { own: RxdErrorMessage(ErrorCode) } })),
    onUnknown(request, (run: Run<S>) => {
      tellUnknown();
      return reload(run);
    }),
  ];
}
