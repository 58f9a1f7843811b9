import type { ValueInfo } from '#/data/records';

/** A figure as a list of parts writes it: shares count in tenths, and nothing is a dash. */
export function partFigure(values: readonly ValueInfo[] | null | undefined): string {
  const { Value, Icon, IsHidden } = values?.[0] ?? {};
  if (IsHidden) return '###';
  if (!Value) return '-';
  // Multiplying would bring the binary error of 0.57 * 10 to light.
  return Icon === 'percent' ? `%${Number((Value * 10).toFixed(6))}` : String(Value);
}
