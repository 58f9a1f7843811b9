import type { KudosCondition } from '#/data/records';

/** "2/5": two of five have been sent. Only the first condition is in force. */
export function allowanceText(conditions: readonly KudosCondition[]): string {
  const { ThresholdValue = 0, SendableMaxCount = 0 } = conditions[0] ?? {};
  return `${ThresholdValue - SendableMaxCount}/${ThresholdValue}`;
}
