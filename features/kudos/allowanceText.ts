import type { KudosCondition } from '#/data/records';

/** "2/5": two of five have been sent. Only the first condition is in force. */
export function allowanceText(conditions: readonly KudosCondition[]): string {
  const { ThresholdValue, SendableMaxCount } = conditions[0] ?? {};
  const all = ThresholdValue ?? 0;
  return `${all - (SendableMaxCount ?? 0)}/${all}`;
}
