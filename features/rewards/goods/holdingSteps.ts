import { type Emitted, happensBehind, onFailure, onSuccess, type Run } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { UserReward } from '#/data/records';
import { tell } from '#/ui-kit/dialog';

const { loadCurrentUserRewardsByRewardUId } = myMechanicAction;

/** What asks for all of a kind that stand in the same place, used or not. */
export const allLike = ({ RewardUId, RewardCount, CurrentStatus }: UserReward) => ({
  RewardUId,
  PageNumber: 1,
  PageSize: RewardCount,
  Status: CurrentStatus,
});

/**
 * Opens all that the signed-in person holds of one kind as soon as it is there, unless they have gone on to another page
 * meanwhile. No store keeps it: what is renewed would open again.
 */
export const holdingSteps = <S>(open: (holdings: readonly UserReward[], run: Run<S>) => Emitted) => [
  onSuccess(loadCurrentUserRewardsByRewardUId, (page, run: Run<S>) =>
    page?.Data.length && !happensBehind() ? open(page.Data, run) : null,
  ),
  onFailure(loadCurrentUserRewardsByRewardUId, () => tell({ text: 'dialog_error_occurred_try_again' })),
];
