// Computers count in binary fractions, people in decimal ones, and the two don't quite meet: 0.1 + 0.2 is
// 0.30000000000000004, and 1.005 * 100 is less than 100.5. So every sum of amounts and every rounding goes through here.

// More places than any amount has, and fewer than the difference needs to show. The server sends a number now and then as
// a text.
const exact = (value: number): number => Number(Number(value).toFixed(6));

export const sumOf = (values: readonly (number | null | undefined)[]): number =>
  values.reduce<number>((sum, value) => exact(sum + Number(value ?? 0)), 0);

/** With so many decimals at most. Halves go away from zero. */
export function rounded(value: number, decimals = 0): number {
  const scale = 10 ** decimals;
  return (Math.sign(value) * Math.round(exact(Math.abs(value) * scale))) / scale || 0;
}

/** With two decimals at most, and never more than it is. */
export const roundedDown = (value: number): number => Math.floor(exact(value * 100)) / 100;

/** "66.67", "12.5" or "1500": a number as it comes, without the tail of a division. */
export const plainNumber = (value: number): string => String(rounded(value, 2));

/** "1234.50" */
export const twoDecimals = (value: number): string => rounded(value, 2).toFixed(2);

/** With one or two digits after the point: 12.5, not 12 or 12.125. */
export const isShortDecimal = (value: number): boolean => /^-?\d+\.\d{1,2}$/.test(String(exact(value)));
