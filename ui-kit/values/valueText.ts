import { isShortDecimal, numberSeparator, rounded, twoDecimals } from '#/data/core';
import type { ValueInfo } from '#/data/records';

export interface ValueFormat {
  /** True shows the earned part; false the value itself, hidden where the server says so. */
  showEarnedValue?: boolean;
  useSeparator?: boolean;
  showDecimal?: boolean;
  /** "4.57", "1500.00": as evaluations are written. */
  hasTwoDecimals?: boolean;
  /** "1500": neither decimals nor groups, but for percentages. */
  isWhole?: boolean;
}

/** In place of a figure that the server marks as hidden. */
export const hiddenValue = '###';
export const isMultiplier = ({ ValueInfoType }: ValueInfo) => ValueInfoType === 'MLU' || ValueInfoType === 'MLS';

/** The number of a value record as people read it. */
export function valueText(info: ValueInfo, format: ValueFormat = {}): string {
  const { showEarnedValue, useSeparator, showDecimal, hasTwoDecimals, isWhole } = format;
  if (showEarnedValue === true && info.IsEarnedHidden) return hiddenValue;
  if (showEarnedValue === false && info.IsHidden) return hiddenValue;
  if (info.Value == null && info.EarnedValue == null) return '-';

  const value = Number((showEarnedValue ? info.EarnedValue : info.Value) ?? 0);
  if (!Number.isFinite(value)) return '-';
  if (isWhole && info.Icon !== 'percent') return String(rounded(value));
  if (hasTwoDecimals && !isMultiplier(info)) return twoDecimals(value);
  const isFineUnit = value < 100 && info.ValueInfoType === 'UNT' && info.Icon !== 'cube';
  if (useSeparator) {
    const withDecimals = (showDecimal && value < 1000 && isShortDecimal(value)) || isFineUnit;
    return numberSeparator(value, '.', !!withDecimals, ',');
  }
  return isShortDecimal(value) || isFineUnit ? twoDecimals(value) : String(rounded(value));
}
