/*
 * Draws the things of a shop as strings of SVG markup, which callers can join and place. The
 * drawings stand on y = 0 and are mostly centered on x = 0, with height as negative y, so the same
 * thing can be put on a shelf, a window sill or the ground by moving it. Helpers from the brush
 * module turn coordinates and a fill into markup, and the + signs stack it: what comes later is
 * painted over what came before. Reordering the terms therefore changes the picture.
 */
import {
  at,
  box,
  coral,
  cream,
  disc,
  ink,
  leafGreen,
  line,
  lit,
  oval,
  paper,
  shaded,
  shape,
  sun,
  times,
  wood,
} from '../brush';
import type { Tones } from '../tones';

/**
 * The upright leaf has turn 0 and comes last, so it lies in front of the two that lean by 38
 * degrees. All three turn around the rim at y = -40, and the pot is painted after them to hide
 * their lower ends.
 */
export const potted = (fill = coral) =>
  times(3, (i) => at(0, -40, shape('M0 4C-16-12-14-42 0-56 14-42 16-12 0 4z', leafGreen), { turn: [-38, 38, 0][i] })) +
  shape('M-24-40h48l-7 40h-34z', fill) +
  shaded(shape('M6-40h18l-7 40H4z', ink));

export function shop({ pale, light, mid, deep, dark }: Tones): string {
  const stripe = (i: number) => {
    // Six stripes, each 50 wide, run from x = -150 to 150, the width of the ground line. The last
    // one, i = 5, starts at 100 and is paper, since odd stripes are.
    const x = -150 + i * 50;
    return shape(`M${x}-158h50v38a25 25 0 01-50 0z`, i % 2 ? paper : coral);
  };
  return (
    box(-136, -150, 272, 150, cream) +
    shaded(box(-136, -120, 272, 22, ink), 0.1) +
    box(-108, -210, 216, 44, deep, 12) +
    line('M-60-188H60', sun, 10) +
    box(-116, -104, 142, 84, light, 6) +
    lit(shape('M-110-20l62-84h34l-62 84z', paper), 0.5) +
    at(-78, -20, box(-15, -48, 30, 48, ink, 6) + box(-11, -43, 22, 36, mid, 3)) +
    at(-28, -20, disc(0, -20, 20, coral) + disc(0, -20, 9, light)) +
    at(8, -20, box(-11, -32, 22, 32, sun, 4)) +
    box(-120, -22, 150, 9, wood, 4) +
    box(52, -106, 62, 106, deep, 6) +
    box(60, -98, 46, 62, pale, 4) +
    disc(62, -26, 4.5, sun) +
    shaded(shape('M106-150h30V0h-30z', ink), 0.07) +
    times(6, stripe) +
    shaded(box(-150, -158, 300, 8, ink), 0.12) +
    line('M-150 0h300', dark, 6)
  );
}

/**
 * Things and boards get the same y: a thing has its foot there and a board its upper edge. Boards
 * are 70 apart and, with their shadow, take up 17, which leaves 53 for things up to 48 high.
 */
export function shelves({ light, mid, deep, dark }: Tones): string {
  const board = (y: number) => box(-150, y, 300, 10, wood, 3) + shaded(box(-142, y + 10, 284, 7, ink), 0.1);
  // Steps of 47 put six things at -118 to 117. A seventh would be at 164, outside the cabinet,
  // which ends at 160.
  const row = (y: number, things: string[]) => things.map((thing, i) => at(-118 + i * 47, y, thing)).join('');
  const boxOf = (fill: string) => box(-17, -44, 34, 44, fill, 4) + lit(box(-11, -34, 22, 8, paper, 4), 0.7);
  const phone = box(-13, -48, 26, 48, ink, 6) + box(-10, -43, 20, 38, light, 3);
  const jar = box(-15, -36, 30, 36, coral, 8) + box(-12, -44, 24, 10, cream, 4);
  return (
    box(-160, -224, 320, 224, dark, 10) +
    box(-150, -214, 300, 214, deep, 4) +
    row(-148, [phone, phone, phone, phone, phone, phone]) +
    board(-148) +
    row(-78, [boxOf(sun), boxOf(sun), boxOf(coral), boxOf(coral), boxOf(mid), boxOf(mid)]) +
    board(-78) +
    row(-8, [jar, jar, jar, boxOf(light), boxOf(light), boxOf(light)]) +
    board(-8)
  );
}

/**
 * Tape and shade grow with the carton, but the five strokes keep their size and distance. With a
 * width of 100 they stand at -36, -29, -22, -15 and -8, so a much narrower carton would have them
 * run into its right half.
 */
export function carton(width: number, height: number): string {
  return (
    box(-width / 2, -height, width, height, '#D9A066', 5) +
    shaded(box(width * 0.2, -height, width * 0.3, height, ink, 5), 0.1) +
    box(-width * 0.09, -height, width * 0.18, height * 0.4, '#F3D3A0') +
    times(5, (i) => line(`M${-width * 0.36 + i * 7} -24v12`, ink, i % 2 ? 2 : 4))
  );
}

/** A bar code scanner. */
export const scanner = ({ dark, deep }: Tones) =>
  shape('M-8-26h26l10 76H2z', dark) +
  shape('M-46-64h74a18 18 0 0118 18v10a14 14 0 01-14 14h-78a10 10 0 01-10-10v-22a10 10 0 0110-10z', deep) +
  box(-62, -58, 12, 30, coral, 4) +
  lit(box(-40, -58, 60, 8, paper, 4)) +
  box(-4, -18, 8, 14, sun, 3);

/**
 * The handle comes first, as its ends reach 4 units below the upper edge of the bag and have to be
 * covered. The sign comes last and uses the coordinates of the bag, whose front spans y = -124 to
 * 0.
 */
export function bag(fill: string, sign = ''): string {
  return (
    line('M-24-120c0-44 48-44 48 0', ink, 7) +
    shape('M-58-124H58L68 0H-68z', fill) +
    shaded(shape('M24-124h34L68 0H32z', ink), 0.12) +
    lit(shape('M-58-124h14L-50 0h-18z', paper), 0.2) +
    disc(-24, -110, 5, ink) +
    disc(24, -110, 5, ink) +
    sign
  );
}

/**
 * The rings are written as raw SVG because they need an outline without a filling. They lie
 * opposite each other around (0, -54), the middle of the stroke.
 */
export const percentSign = (fill = paper) =>
  line('M22-82L-22-26', fill, 11) +
  `<g fill="none" stroke="${fill}" stroke-width="9"><circle cx="-18" cy="-74" r="11"/><circle cx="18" cy="-34" r="11"/></g>`;

export const coins = (count: number) =>
  times(count, (i) => {
    // Coins are stacked from the bottom, 17 apart, so each one covers part of the face below it.
    // Three coins have y = 0, -17 and -34, and the top face is centered 12 higher, at -46.
    const y = -i * 17;
    return (
      shape(`M-36 ${y - 12}v12a36 10 0 0072 0v-12z`, '#D9920F') +
      oval(0, y - 12, 36, 10, sun) +
      lit(line(`M-24 ${y - 13}q8-5 20-5`, paper, 3), 0.7)
    );
  });
