import { plainNumber } from '#/data/core';
import type { ValueInfo } from '#/data/records';
import { hiddenValue } from '#/ui-kit/values/valueText';

/** Formats the value of a part, with a dash for 0. The server sends 85% as 8.5. */
export function partFigure(values: readonly ValueInfo[] | null | undefined): string {
  const { Value, Icon, IsHidden } = values?.[0] ?? {};
  if (IsHidden) return hiddenValue;
  if (!Value) return '-';
  return Icon === 'percent' ? `%${plainNumber(Value * 10)}` : plainNumber(Value);
}
