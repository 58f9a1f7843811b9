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

/** What asks for all of a kind that stand in the same place, used or not. */
export const allLike = ({ RewardUId, RewardCount, CurrentStatus }: UserReward): Query => ({
  RewardUId,
  PageNumber: 1,
  PageSize: RewardCount,
  Status: CurrentStatus,
});

let asked = 0;

/**
 * Opens what the signed-in person holds of one kind, unless they have gone on meanwhile: to another kind, to another page,
 * or to a member of their team, under whose name nothing of theirs may stand. After something has `happened`, they hear
 * that wherever nothing opens.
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

/** What asks for the use of one thing. */
export const usageOf = ({ UserRewardId }: UserReward): Usage => ({
  Status: 'DST',
  UserRewardId,
  StatusExplanation: 'User request',
});

/** Asks for the use of something, or takes that back, and says why where it can't be had. */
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
