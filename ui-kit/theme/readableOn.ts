/** Caches results: every text needs them on each render, and there are only a few colors. */
function memoize<Colors extends string[], Answer>(
  compute: (...colors: Colors) => Answer,
): (...colors: Colors) => Answer {
  const cache = new Map<string, Answer>();
  return (...colors) => {
    const key = colors.join();
    const result = cache.get(key) ?? compute(...colors);
    cache.set(key, result);
    return result;
  };
}

/** Returns red, green and blue (0 to 255) of a hex color, or null for any other format. */
export function channelsOf(color: string): [number, number, number] | null {
  const digits = /^#([0-9a-f]{3}|[0-9a-f]{6}|[0-9a-f]{8})$/i.exec(color)?.[1];
  if (!digits) return null;
  const step = digits.length === 3 ? 1 : 2;
  const channel = (index: number) => {
    const part = digits.slice(index * step, index * step + step);
    return parseInt(step === 1 ? part + part : part, 16);
  };
  return [channel(0), channel(1), channel(2)];
}

function toLinear(channel: number): number {
  const part = channel / 255;
  return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
}

/** Returns the color that a transparent one has on a white background. */
function onWhite(color: string): number[] {
  const share = color.length === 9 ? parseInt(color.slice(7), 16) / 255 : 1;
  return (channelsOf(color) ?? [255, 255, 255]).map((part) => 255 + (part - 255) * share);
}

const luminanceOf = memoize((color: string) => {
  const [red, green, blue] = onWhite(color).map(toLinear);
  return 0.2126 * (red ?? 0) + 0.7152 * (green ?? 0) + 0.0722 * (blue ?? 0);
});

/** Returns the contrast of two colors, from 1 (the same) to 21 (black on white). */
export function contrastOf(one: string, other: string): number {
  const lights = [luminanceOf(one), luminanceOf(other)];
  return (Math.max(...lights) + 0.05) / (Math.min(...lights) + 0.05);
}

/** The minimum contrast for text, and for icons and lines. */
const [minTextContrast, minIconContrast] = [4.5, 3];

function firstWithContrast(background: string, minContrast: number, colors: string[]): string {
  // If white isn't readable, black is.
  return [...colors, '#FFFFFF'].find((color) => contrastOf(background, color) >= minContrast) ?? '#000000';
}

/** Returns the first color in which text is readable on the background, or else white or black. */
export const readableOn = (background: string, ...colors: string[]): string =>
  firstWithContrast(background, minTextContrast, colors);

/** Like `readableOn`, but for icons and lines, which need less contrast. */
export const visibleOn = (background: string, ...colors: string[]): string =>
  firstWithContrast(background, minIconContrast, colors);

/** Returns a readable color for text. It mixes in as little of the darker color as possible. */
export const darkenedOn = memoize((background: string, color: string, darker: string) => {
  const [from, to] = [color, darker].map(onWhite);
  for (let share = 0; share < 1; share += 0.05) {
    const channels = from?.map((part, i) => Math.round(part + ((to?.[i] ?? 0) - part) * share)) ?? [];
    const mixed = `#${channels.map((part) => part.toString(16).padStart(2, '0')).join('')}`;
    if (contrastOf(background, mixed) >= minTextContrast) return mixed;
  }
  return darker;
});
