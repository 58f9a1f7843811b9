// In binary floating point, 0.1 + 0.2 is 0.30000000000000004 and 1.005 * 100 is less than 100.5. So use these functions
// for every sum of amounts and for rounding.

// Six decimals are more than any amount has, and remove the error. The server sometimes sends numbers as texts.
const exact = (value: number): number => Number(Number(value).toFixed(6));

export const sumOf = (values: readonly (number | null | undefined)[]): number =>
  values.reduce<number>((sum, value) => exact(sum + Number(value ?? 0)), 0);

/** Rounds to at most so many decimals, halves away from zero. */
export function rounded(value: number, decimals = 0): number {
  const scale = 10 ** decimals;
  return (Math.sign(value) * Math.round(exact(Math.abs(value) * scale))) / scale || 0;
}

/** Rounds down to at most two decimals. */
export const roundedDown = (value: number): number => Math.floor(exact(value * 100)) / 100;

/** "66.67", "12.5" or "1500": at most two decimals. */
export const plainNumber = (value: number): string => String(rounded(value, 2));

/** "1234.50" */
export const twoDecimals = (value: number): string => rounded(value, 2).toFixed(2);

/** Whether a number has one or two decimals: 12.5, but not 12 or 12.125. */
export const isShortDecimal = (value: number): boolean => /^-?\d+\.\d{1,2}$/.test(String(exact(value)));
