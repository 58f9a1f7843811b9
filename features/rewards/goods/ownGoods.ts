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
export const similarItemsQuery = ({ RewardUId, RewardCount, CurrentStatus }: UserReward): Query => ({
  RewardUId,
  PageNumber: 1,
  PageSize: RewardCount,
  Status: CurrentStatus,
});

let latestRequest = 0;

/**
 * Loads the user's own items and passes them to `open`, unless the user has meanwhile pressed another kind, left the
 * screen or, as a manager, switched to somebody else. If nothing opens, it shows `fallbackAlert`.
 */
export async function openOwnItems(
  { sendSilently, screen }: SliceApi,
  query: Query,
  open: (rewards: readonly UserReward[]) => void,
  fallbackAlert?: AlertOptions,
): Promise<void> {
  const choice = managerChoice.get();
  const request = ++latestRequest;
  const result = await sendSilently(loadCurrentUserRewardsByRewardUId, query);
  const isCurrent = request === latestRequest && screen.isFocused() && managerChoice.get() === choice;
  if (isCurrent && result.isSuccess && result.data?.Data.length) open(result.data.Data);
  else if (fallbackAlert) screen.showAlert(fallbackAlert);
  else if (isCurrent && !result.isSuccess) screen.showAlert({ text: 'dialog_error_occurred_try_again' });
}

/** Returns the request to use an item. */
export const usageRequest = ({ UserRewardId }: UserReward): Usage => ({
  Status: 'DST',
  UserRewardId,
  StatusExplanation: 'User request',
});

/** Requests the use of an item, or takes that back. Shows an error and returns false if that fails. */
export async function changeUsage(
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
