import type { UserReward } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { dateText } from '#/ui-kit/texts';
import { isEndless, tenantNow, tenantTime } from '#/ui-kit/texts/dateText';

/** Returns the code that redeems a voucher, or null without one. */
export const codeOf = ({ PurchaseSummaries }: UserReward): string | null => PurchaseSummaries?.[0]?.Value || null;

/** An item can be used until the tenant's midnight. */
const isExpired = ({ PrizeUseEndTime: end }: UserReward): boolean =>
  !!tenantNow(end, new Date(serverNow()))?.isAfter(tenantTime(end), 'day');

/** Returns what the user can do with an item: request its use, or show its code. */
export function actionFor(item: UserReward): 'use' | 'code' | null {
  const { CurrentStatus, IsManual } = item;
  if (CurrentStatus === 'DST' && codeOf(item)) return 'code';
  return CurrentStatus === 'ERN' && IsManual && !isExpired(item) ? 'use' : null;
}

/** Returns the last day on which an item can be used, or an empty text if it is unknown. */
export function lastDayText({ PrizeUseEndTime }: UserReward): string {
  return isEndless(PrizeUseEndTime) ? '∞' : dateText(PrizeUseEndTime, 'DD.MM.YYYY');
}
