import { numberSeparator } from '#/data/core';
import type { ValueInfo } from '#/data/records';

export interface ValueFormat {
  /** True shows the earned part; false the value itself, hidden where the server says so. */
  showEarnedValue?: boolean;
  useSeparator?: boolean;
  showDecimal?: boolean;
}

const hidden = '###';
/** With one or two digits after the point: 12.5, not 12 or 12.125. */
export const isShortDecimal = (value: number) => /^\d+\.\d{1,2}$/.test(String(value));

/** Moves the point in the written number, which avoids the binary error of 0.125 * 100 and the like. */
function movePoint(value: number, places: number): number {
  // What is left of 0.1 + 0.2 - 0.3 is written with an exponent of its own.
  const [digits = '0', exponent = '0'] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
}

/** Halves go away from zero: 0.125 is "0.13" and -2.5 is "-3". */
function rounded(value: number, decimals: number): string {
  const text = movePoint(Math.round(movePoint(Math.abs(value), decimals)), -decimals).toFixed(decimals);
  return value < 0 && Number(text) !== 0 ? `-${text}` : text;
}

/** The number of a value record as people read it. */
export function valueText(info: ValueInfo, { showEarnedValue, useSeparator, showDecimal }: ValueFormat = {}): string {
  if (showEarnedValue === true && info.IsEarnedHidden) return hidden;
  if (showEarnedValue === false && info.IsHidden) return hidden;
  if (info.Value == null && info.EarnedValue == null) return '-';

  const value = Number((showEarnedValue ? info.EarnedValue : info.Value) ?? 0);
  if (!Number.isFinite(value)) return '-';
  const isFineUnit = value < 100 && info.ValueInfoType === 'UNT' && info.Icon !== 'cube';
  if (useSeparator) {
    const withDecimals = (showDecimal && value < 1000 && isShortDecimal(value)) || isFineUnit;
    return numberSeparator(value, '.', !!withDecimals, ',');
  }
  return rounded(value, isShortDecimal(value) || isFineUnit ? 2 : 0);
}
