import { whenIdle } from './whenIdle';

// By then the first page stands, which all lines are needed for until then.
const restMs = 4000;

/** The file of this typeface lets its letters stand too high in their line. */
const measuresOf = (family: string): FontFaceDescriptors =>
  family.startsWith('League Spartan') ? { ascentOverride: '100%', descentOverride: '30%', lineGapOverride: '0%' } : {};

const known = new Set<string>();

/**
 * Tells the browser where the files of a typeface lie, by family. It draws at once, fetches what a text on the screen
 * needs and changes the letters when that is there. The others follow, so that later pages needn't wait.
 */
export async function loadFamilies(files: Readonly<Record<string, number>>): Promise<void> {
  const faces = Object.entries(files)
    .filter(([family]) => !known.has(family))
    .map(
      ([family, address]) =>
        new FontFace(family, `url(${JSON.stringify(address)})`, { display: 'swap', ...measuresOf(family) }),
    );
  for (const face of faces) {
    known.add(face.family);
    document.fonts.add(face);
  }
  const loadRest = () => faces.forEach((face) => void face.load().catch(() => undefined));
  setTimeout(() => whenIdle(loadRest), restMs);
}
