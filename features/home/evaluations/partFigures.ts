import { plainNumber } from '#/data/core';
import type { ValueInfo } from '#/data/records';
import { hiddenValue } from '#/ui-kit/values/valueText';

/** A figure as a list of parts writes it: shares count in tenths, and nothing is a dash. */
export function partFigure(values: readonly ValueInfo[] | null | undefined): string {
  const { Value, Icon, IsHidden } = values?.[0] ?? {};
  if (IsHidden) return hiddenValue;
  if (!Value) return '-';
  return Icon === 'percent' ? `%${plainNumber(Value * 10)}` : plainNumber(Value);
}
