import { isShortDecimal, numberSeparator, rounded, twoDecimals } from '#/data/core';
import type { ValueInfo } from '#/data/records';

export interface ValueFormat {
  /**
   * True shows the earned value, false the value itself, both as `###` if the server hides them. If left out, the value
   * is shown in any case.
   */
  showEarnedValue?: boolean;
  useSeparator?: boolean;
  showDecimal?: boolean;
  /** Formats like "4.57" and "1500.00". */
  hasTwoDecimals?: boolean;
  /** Formats like "1500", without decimals and separators. Doesn't apply to percentages. */
  isWhole?: boolean;
}

/** Shown in place of values that the server marks as hidden. */
export const hiddenValue = '###';
export const isMultiplier = ({ ValueInfoType }: ValueInfo) => ValueInfoType === 'MLU' || ValueInfoType === 'MLS';

/** Formats the number of a value, without its unit. */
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
