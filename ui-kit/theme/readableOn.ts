/** Every text asks, at each drawing, and always for the same few colours. */
function remembered<Colors extends string[], Answer>(
  work: (...colors: Colors) => Answer,
): (...colors: Colors) => Answer {
  const known = new Map<string, Answer>();
  return (...colors) => {
    const key = colors.join();
    const answer = known.get(key) ?? work(...colors);
    known.set(key, answer);
    return answer;
  };
}

/** Red, green and blue from 0 to 255 of a "#" colour; null for any other form. */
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

function lightOf(channel: number): number {
  const part = channel / 255;
  return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
}

/** As it looks on a white page, if it lets something shine through. */
function onWhite(color: string): number[] {
  const share = color.length === 9 ? parseInt(color.slice(7), 16) / 255 : 1;
  return (channelsOf(color) ?? [255, 255, 255]).map((part) => 255 + (part - 255) * share);
}

const luminanceOf = remembered((color: string) => {
  const [red, green, blue] = onWhite(color).map(lightOf);
  return 0.2126 * (red ?? 0) + 0.7152 * (green ?? 0) + 0.0722 * (blue ?? 0);
});

/** Contrast from 1 (the same) to 21 (black on white); plain text wants 4.5, large text 3. */
export function contrastOf(one: string, other: string): number {
  const lights = [luminanceOf(one), luminanceOf(other)];
  return (Math.max(...lights) + 0.05) / (Math.min(...lights) + 0.05);
}

/** What words want at least. Pictures and lines are seen with less. */
const [forWords, forShapes] = [4.5, 3];

function firstOn(background: string, least: number, wanted: string[]): string {
  // Where white can't be read, black can.
  return [...wanted, '#FFFFFF'].find((color) => contrastOf(background, color) >= least) ?? '#000000';
}

/** For words: the first colour that can be read on the background, else white or black. */
export const readableOn = (background: string, ...wanted: string[]): string => firstOn(background, forWords, wanted);

/** The same for icons, drawings and lines. */
export const visibleOn = (background: string, ...wanted: string[]): string => firstOn(background, forShapes, wanted);

/** A colour for words, mixed with a darker one as little as it takes to read them on the background. */
export const darkenedOn = remembered((background: string, color: string, darker: string) => {
  const [from, to] = [color, darker].map(onWhite);
  for (let share = 0; share < 1; share += 0.05) {
    const channels = from?.map((part, i) => Math.round(part + ((to?.[i] ?? 0) - part) * share)) ?? [];
    const mixed = `#${channels.map((part) => part.toString(16).padStart(2, '0')).join('')}`;
    if (contrastOf(background, mixed) >= forWords) return mixed;
  }
  return darker;
});
