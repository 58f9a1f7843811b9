import type { SliceApi } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { UserReward } from '#/data/records';
import { managerChoice } from '#/shell/manager/managerChoice';
import type { AlertOptions } from '#/ui-kit/dialog';
import { RxdErrorMessage } from '#/ui-kit/texts';

const { loadCurrentUserRewardsByRewardUId } = myMechanicAction;
export type Query = Parameters<typeof loadCurrentUserRewardsByRewardUId.trigger>[0];
type UsageRequest = (typeof myMechanicAction)['useRequestUserReward' | 'changeUserRewardRequest'];
type Usage = Parameters<UsageRequest['trigger']>[0];

/** Returns the query for all items of the same kind and status. */
export const allLike = ({ RewardUId, RewardCount, CurrentStatus }: UserReward): Query => ({
  RewardUId,
  PageNumber: 1,
  PageSize: RewardCount,
  Status: CurrentStatus,
});

let asked = 0;

/**
 * Loads the user's own items and passes them to `open`, unless the user has meanwhile pressed another kind, left the
 * screen or, as a manager, switched to somebody else. If nothing opens, the alert `happened` is shown instead.
 */
export async function openOwn(
  { sendSilently, screen }: SliceApi,
  query: Query,
  open: (rewards: readonly UserReward[]) => void,
  happened?: AlertOptions,
): Promise<void> {
  const choice = managerChoice.get();
  const turn = ++asked;
  const result = await sendSilently(loadCurrentUserRewardsByRewardUId, query);
  const isHere = turn === asked && screen.isFocused() && managerChoice.get() === choice;
  if (isHere && result.isSuccess && result.data?.Data.length) open(result.data.Data);
  else if (happened) screen.showAlert(happened);
  else if (isHere && !result.isSuccess) screen.showAlert({ text: 'dialog_error_occurred_try_again' });
}

/** Returns the request to use an item. */
export const usageOf = ({ UserRewardId }: UserReward): Usage => ({
  Status: 'DST',
  UserRewardId,
  StatusExplanation: 'User request',
});

/** Requests the use of an item, or takes that back. Shows an error and returns false if that fails. */
export async function changeUse(
  { sendSilently, screen }: SliceApi,
  request: UsageRequest,
  usage: Usage,
  alertOptions?: Pick<AlertOptions, 'title' | 'icon'>,
): Promise<boolean> {
  const result = await sendSilently(request, usage);
  if (!result.isSuccess) {
    screen.showError(result, { ...alertOptions, message: ({ ErrorCode }) => RxdErrorMessage(ErrorCode) });
  }
  return result.isSuccess;
}
