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
function luminanceOf(color: string): number {
  const share = color.length === 9 ? parseInt(color.slice(7), 16) / 255 : 1;
  const [red, green, blue] = (channelsOf(color) ?? [255, 255, 255]).map((part) => lightOf(255 + (part - 255) * share));
  return 0.2126 * (red ?? 0) + 0.7152 * (green ?? 0) + 0.0722 * (blue ?? 0);
}

/** Contrast from 1 (the same) to 21 (black on white); plain text wants 4.5, large text 3. */
export function contrastOf(one: string, other: string): number {
  const lights = [luminanceOf(one), luminanceOf(other)];
  return (Math.max(...lights) + 0.05) / (Math.min(...lights) + 0.05);
}

/** The first colour that can be read on the background, else white or near-black, whichever reads better. */
export function readableOn(background: string, ...wanted: string[]): string {
  const readable = wanted.find((color) => contrastOf(background, color) >= 3);
  return readable ?? (contrastOf(background, '#FFFFFF') >= 3 ? '#FFFFFF' : '#14161F');
}
