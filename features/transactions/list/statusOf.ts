import type { ActivityTransaction } from '#/data/records';
import type { SolidIconName } from '#/ui-kit/base';
import type { TextKey } from '#/ui-kit/texts';
import type { ThemeColorName } from '#/ui-kit/theme';

interface Status {
  text: TextKey;
  icon: SolidIconName;
  color: ThemeColorName;
}
export const waiting: Status = { text: 'transaction_status_declared', icon: 'sync', color: 'WaitingColor' };
const canceled: Status = { text: 'transaction_status_cancelled', icon: 'times', color: 'ErrorColor' };
const approved: Status = { text: 'transaction_status_approved', icon: 'check', color: 'ActiveGreen' };

/** Returns how the table and the details show the status. A negative quantity of either kind means canceled. */
export function statusOf({ CurrentStatus, Quantity, DeclareQuantity }: Partial<ActivityTransaction>): Status {
  if (CurrentStatus === 'DEC') return waiting;
  return CurrentStatus === 'CNL' || (Quantity ?? 0) < 0 || (DeclareQuantity ?? 0) < 0 ? canceled : approved;
}
