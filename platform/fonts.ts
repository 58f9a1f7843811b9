import ranges from '@fontsource/poppins/unicode.json';
import { whenIdle } from './whenIdle';

// By then the first page stands, which all lines are needed for until then.
const restMs = 4000;

/** The file of this typeface lets its letters stand too high in their line. */
const measuresOf = (family: string): FontFaceDescriptors =>
  family.startsWith('League Spartan') ? { ascentOverride: '100%', descentOverride: '30%', lineGapOverride: '0%' } : {};

/** The addresses of a font's two files. The second one has "ğ", "ş" and "İ", among others. */
export type FontFiles = readonly [latin: string, latinExtended: string];

const unicodeRanges = [ranges.latin, ranges['latin-ext']];

const known = new Set<string>();

/**
 * Tells the browser where the files of a typeface lie, by family. It draws at once, and changes the letters when theirs
 * are there. The `first` are fetched before there is any text: the first page would shift. The others come when a text on
 * the screen needs them, or else later, so that further pages needn't wait.
 */
export async function loadFonts(files: Readonly<Record<string, FontFiles>>, first: readonly string[]): Promise<void> {
  const rest: FontFace[] = [];
  const load = (face: FontFace) => void face.load().catch(() => undefined);
  for (const [family, addresses] of Object.entries(files)) {
    if (known.has(family)) continue;
    known.add(family);
    addresses.forEach((address, index) => {
      const source = `url(${JSON.stringify(address)})`;
      const unicodeRange = unicodeRanges[index];
      const face = new FontFace(family, source, { display: 'swap', unicodeRange, ...measuresOf(family) });
      document.fonts.add(face);
      if (first.includes(family)) load(face);
      else rest.push(face);
    });
  }
  setTimeout(() => whenIdle(() => rest.forEach(load)), restMs);
}
