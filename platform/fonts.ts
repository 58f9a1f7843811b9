import ranges from '@fontsource/poppins/unicode.json';
import { onReturn } from './appState';
import { whenIdle } from './whenIdle';

// Until then, the first screen needs the connection for itself.
const otherFontsDelayMs = 4000;

/** The metrics in the file of League Spartan place letters too high in their line. */
const measuresOf = (family: string): FontFaceDescriptors =>
  family.startsWith('League Spartan') ? { ascentOverride: '100%', descentOverride: '30%', lineGapOverride: '0%' } : {};

/** The addresses of a font's two files. The second one has "ğ", "ş" and "İ", among others. */
export type FontFiles = readonly [latin: string, latinExtended: string];

const unicodeRanges = [ranges.latin, ranges['latin-ext']];

const known = new Set<string>();

/** Registers one file of a font. The browser loads it when a text needs it. */
function addFace(family: string, address: string, unicodeRange: string | undefined): FontFace {
  const source = `url(${JSON.stringify(address)})`;
  const face = new FontFace(family, source, { display: 'swap', unicodeRange, ...measuresOf(family) });
  document.fonts.add(face);
  // Browsers don't try again to load a face that has failed, so replace it when the network may be back.
  face.loaded.catch(() => {
    const stop = onReturn(() => {
      stop();
      document.fonts.delete(face);
      addFace(family, address, unicodeRange);
    });
  });
  return face;
}

/**
 * Registers fonts by family name. Text is rendered in another font until its own has loaded, so the families in `first`
 * load at once, before any text could shift. The others load when a text needs them, or a few seconds later.
 */
export async function loadFonts(files: Readonly<Record<string, FontFiles>>, first: readonly string[]): Promise<void> {
  const rest: FontFace[] = [];
  const load = (face: FontFace) => void face.load().catch(() => undefined);
  for (const [family, addresses] of Object.entries(files)) {
    if (known.has(family)) continue;
    known.add(family);
    addresses.forEach((address, index) => {
      const face = addFace(family, address, unicodeRanges[index]);
      if (first.includes(family)) load(face);
      else rest.push(face);
    });
  }
  setTimeout(() => whenIdle(() => rest.forEach(load)), otherFontsDelayMs);
}
