import dayjs from 'dayjs';
import type { UserReward } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { dateText } from '#/ui-kit/texts';

/** What opens a voucher at a till; null where there is none. */
export const codeOf = ({ PurchaseSummaries }: UserReward): string | null => PurchaseSummaries?.[0]?.Value || null;

const isExpired = ({ PrizeUseEndTime }: UserReward): boolean =>
  !!PrizeUseEndTime && dayjs(PrizeUseEndTime).endOf('day').valueOf() < serverNow();

/** What somebody can do with a thing that they hold: ask for its use, or show its code. */
export function actionFor(holding: UserReward): 'use' | 'code' | null {
  const { CurrentStatus, IsManual } = holding;
  if (CurrentStatus === 'DST' && codeOf(holding)) return 'code';
  return CurrentStatus === 'ERN' && IsManual && !isExpired(holding) ? 'use' : null;
}

const endless = 9999;

/** The last day on which it can be used, blank where nobody says. */
export function lastDayText({ PrizeUseEndTime }: UserReward): string {
  return dayjs(PrizeUseEndTime).year() >= endless ? '∞' : dateText(PrizeUseEndTime, 'DD.MM.YYYY');
}
