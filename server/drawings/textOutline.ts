import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { parse } from 'opentype.js';

const file = createRequire(import.meta.url).resolve('@expo-google-fonts/poppins/700Bold/Poppins_700Bold.ttf');
const font = parse(new Uint8Array(readFileSync(file)).buffer);

export const textWidth = (text: string, size: number): number => font.getAdvanceWidth(text, size);

/** Returns text as outlines: in an SVG picture, browsers only use fonts that are installed on the device. */
export function textOutline(text: string, x: number, y: number, size: number): string {
  // Use the font's own units, which are integers: with fractions, opentype.js can return "NaN".
  const outline = font.getPath(text, 0, 0, font.unitsPerEm).toPathData(0);
  return `<path transform="translate(${x} ${y}) scale(${size / font.unitsPerEm})" d="${outline}"/>`;
}
