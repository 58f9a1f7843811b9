import type { KudosCondition } from '#/data/records';

/** Returns "2/5" if two of five kudos have been sent. Only the first condition applies. */
export function allowanceText(conditions: readonly KudosCondition[]): string {
  const { ThresholdValue, SendableMaxCount } = conditions[0] ?? {};
  const all = ThresholdValue ?? 0;
  return `${all - (SendableMaxCount ?? 0)}/${all}`;
}
