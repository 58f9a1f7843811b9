const steps = [
  [1e9, 'B'],
  [1e6, 'M'],
  [1e3, 'K'],
] as const;

/** Shortens a large number: `nFormatter(1250, 1)` is "1.3K". */
export function nFormatter(value: number, decimals = 0): string {
  const [size, letter] = steps.find(([size]) => Math.abs(value) >= size) ?? [1, ''];
  return `${Number((value / size).toFixed(decimals))}${letter}`;
}
