import { rounded, roundedDown } from './decimals';

/** Formats a number in groups of three digits: `numberSeparator(1234.5, '.', true)` is "1.234,5". */
export function numberSeparator(
  value: number | string | null | undefined,
  groupSeparator = '.',
  showDecimals = false,
  decimalSeparator = ',',
): string {
  const number = Number(value ?? 0);
  if (!Number.isFinite(number)) return '-';
  const [whole = '0', decimals] = String(rounded(number, showDecimals ? 2 : 0)).split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, groupSeparator);
  return decimals ? `${grouped}${decimalSeparator}${decimals}` : grouped;
}

/** "799,99": rounds down, so that a balance never shows more than the user can spend. */
export const balanceText = (value: number | string | null | undefined): string =>
  numberSeparator(roundedDown(Number(value ?? 0)), '.', true);
