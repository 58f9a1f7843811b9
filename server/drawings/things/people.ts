/*
 * Draws people and the things around them as SVG markup: colleagues, faces, a speech bubble, a
 * table and a heart. A colleague combines fixed looks from `crew` with a shirt colour chosen by
 * the caller, and ends in a straight cut at y 0. The table is a separate piece that callers join
 * afterwards to hide that cut. `mood` is drawn at radius 50 and scaled, so faces of different
 * sizes keep their proportions.
 */
import { at, box, coral, disc, ink, line, lit, oval, paper, shaded, shape, sun } from '../brush';
import type { Tones } from '../tones';

interface Looks {
  skin: string;
  hair: string;
  shirt: string;
  /** Long hair falls behind the shoulders. */
  isLong?: boolean;
  /** Position of the right hand, relative to the shoulder. */
  reach?: [x: number, y: number];
}

/**
 * `satisfies` keeps the four names as literal keys, which is what restricts the `name` of
 * `colleague` to them.
 */
const crew = {
  ayse: { skin: '#F2C6A0', hair: '#4A2E1D', isLong: true },
  deniz: { skin: '#C98F62', hair: '#1E1E24' },
  ela: { skin: '#F6D3B8', hair: '#8A4B26', isLong: true },
  can: { skin: '#E0A87C', hair: '#2B1B12' },
} satisfies Record<string, Omit<Looks, 'shirt'>>;

/** A person from the waist up. Hide the lower edge behind a table or outside the picture. */
export function colleague(name: keyof typeof crew, shirt: string, reach?: Looks['reach']): string {
  // The type annotation is needed because not every entry has `isLong`; without it, reading that
  // property would not compile.
  const { skin, hair, isLong }: Omit<Looks, 'shirt'> = crew[name];
  const [x = 0, y = 0] = reach ?? [];
  // The sign of x decides which shoulder the arm starts from.
  const side = Math.sign(x);
  // The arm is a curve from the shoulder to the hand. A reach of [60, -20] starts at 42, -62,
  // bends towards 87, -64 and ends at 102, -82.
  const arm = `M${side * 42}-62Q${side * 42 + x * 0.75} ${-62 + y * 0.1} ${side * 42 + x} ${-62 + y}`;
  // Long hair comes first so that it falls behind the shirt. The sleeve is a thicker, shorter line
  // over the start of the arm, and the hair on top of the head follows the face to cover its upper
  // edge.
  return (
    (isLong ? shape('M-42-92c6-24-8-92 42-92s36 68 42 92c-14 16-70 16-84 0z', hair) : '') +
    shape('M-62 0v-34c0-34 24-52 62-52s62 18 62 52V0z', shirt) +
    (reach ? line(arm, skin, 17) + line(`M${side * 42}-62l${x * 0.2} 4`, shirt, 26) : '') +
    shaded(shape('M20-82c28 8 42 24 42 48V0H30z', ink), 0.1) +
    shape('M-13-108h26v26c-7 9-19 9-26 0z', skin) +
    shaded(shape('M-13-100c8 10 18 10 26 0v8c-8 8-18 8-26 0z', ink), 0.14) +
    oval(0, -132, 31, 35, skin) +
    shape('M-33-134c-5-30 10-46 33-46s38 16 33 46c-5-14-12-21-21-24-15 7-34 5-45 24z', hair) +
    disc(-11, -132, 3.4, ink) +
    disc(11, -132, 3.4, ink) +
    line('M-10-117q10 11 20 0', '#9A3412', 3.5) +
    lit(disc(-20, -120, 5, '#FF7657') + disc(20, -120, 5, '#FF7657'), 0.3)
  );
}

/** A face with a mood from -1 (sad) to 1 (happy). */
export const mood = (value: number, radius: number, fill: string) =>
  at(
    0,
    0,
    disc(0, 0, 50, fill) +
      lit(disc(-16, -18, 22, paper), 0.25) +
      disc(-17, -10, 5.5, ink) +
      disc(17, -10, 5.5, ink) +
      line(`M-21 ${17 - value * 5}Q0 ${17 + value * 22} 21 ${17 - value * 5}`, ink, 6),
    { scale: radius / 50 },
  );

/** A speech bubble of somebody on the left. */
export const bubble = (width: number, height: number, words: string) =>
  box(0, -height, width, height, paper, 22) + shape('M6-66L-26-40 6-26z', paper) + words;

/** A table that hides the lower edge of people. */
export const table = ({ dark }: Tones) =>
  box(-230, -14, 460, 22, paper, 8) + shaded(box(-214, 8, 428, 9, dark, 4), 0.12);

/**
 * The y values equal the negative radii, so the faces rest on y 0. The big one reaches x 94 while
 * the small ones start at 66; it is painted last and overlaps them.
 */
export const smiles = ({ mid }: Tones) =>
  at(-118, -52, mood(0.6, 52, mid)) + at(118, -52, mood(0.6, 52, coral)) + at(0, -94, mood(1, 94, sun));

/**
 * The heart's point is at 0, 0. The two bars of the cross share the centre 0, -92, inside the
 * drop.
 */
export const donation = ({ deep }: Tones) =>
  shape('M0 0C-76-50-120-92-120-142a56 56 0 01120-32 56 56 0 01120 32C120-92 76-50 0 0z', coral) +
  shaded(shape('M0 0C76-50 120-92 120-142a56 56 0 00-34-52C100-120 60-50 0 0z', ink), 0.12) +
  lit(line('M-96-140a34 34 0 0126-34', paper, 12), 0.6) +
  shape('M0-160c24 32 38 48 38 70a38 38 0 01-76 0c0-22 14-38 38-70z', paper) +
  box(-6, -112, 12, 40, deep, 5) +
  box(-20, -98, 40, 12, deep, 5);
