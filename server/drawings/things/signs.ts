/*
 * Draws signs, symbols and a few objects as strings of SVG markup, mostly standing on y = 0 and
 * colored by the tones that the caller passes. Each drawing is a sum of layers from back to front,
 * so outlines and large areas come first, and shade, light and small details follow. Some drawings
 * contain others: the buzzer shows the question mark, and the magnifier takes any markup for its
 * lens. Shade and light are often given as functions, which receive the color to paint with.
 */
import { at, box, coral, disc, faint, ink, line, lit, mist, paper, shaded, shape, slate, sun, times, wood } from '../brush';
import type { Tones } from '../tones';
import { mood } from './people';

/** Hit in the middle. */
export function target({ deep, pale }: Tones): string {
  // From the outside in. Radii shrink by 19, from 96 to 20, and the largest disc has to be painted
  // first or it would hide the others. An odd number of alternating colors makes the middle coral
  // like the edge.
  const rings = [coral, paper, coral, paper, coral];
  return (
    line('M-62-40L-88 2M62-40L88 2', wood, 11) +
    disc(0, -112, 108, deep) +
    rings.map((fill, i) => disc(0, -112, 96 - i * 19, fill)).join('') +
    shaded((black) => shape('M68-180A96 96 0 01-68-44z', black), 0.08) +
    line('M0-112L92-176', ink, 7) +
    shape('M84-170l10-28 30-20-4 24 22 10-32 16z', sun) +
    faint(0, disc(0, 0, 1, pale))
  );
}

/**
 * Centered near the origin instead of standing on y = 0, so that callers can place and scale it.
 * The dot grows with the stroke: a width of 15 gives a radius of 9.3.
 */
export const questionMark = (fill: string, width = 15) =>
  line('M-22-24a23 23 0 1132 21c-8 4-10 9-10 17', fill, width) + disc(0, 36, width * 0.62, fill);

/**
 * Rays are 36 degrees apart, from -108 to 108. A full circle would have ten; the three that would
 * point down at the socket are left out. They start 112 from the center, just outside the glow
 * with its radius of 100.
 */
export const bulb = ({ dark, deep }: Tones) =>
  faint(0.35, disc(0, -122, 100, sun)) +
  times(7, (i) => at(0, -122, line('M0-112v-16', sun, 8), { turn: -108 + i * 36 })) +
  shape('M0-200a70 70 0 0144 124c-11 10-15 18-15 30h-58c0-12-4-20-15-30A70 70 0 010-200z', sun) +
  lit((white) => line('M-44-130a46 46 0 0128-42', white, 11), 0.8) +
  line('M-14-50v-42l-14-22 14 7 14-13 14 13 14-7-14 22v42', paper, 6) +
  box(-30, -44, 60, 15, dark, 7) +
  box(-26, -27, 52, 14, deep, 7) +
  shape('M-16-11h32l-8 11H-8z', dark);

/** How well something has gone, three times and better each time. */
export const smiles = ({ mid }: Tones) =>
  at(-118, -52, mood(0.6, 52, mid)) + at(118, -52, mood(0.6, 52, coral)) + at(0, -94, mood(1, 94, sun));

/**
 * The shade repeats the right outline of the heart, so changing one means changing the other. Both
 * bars of the plus are centered on (0, -92), inside the drop.
 */
export const donation = ({ deep }: Tones) =>
  shape('M0 0C-76-50-120-92-120-142a56 56 0 01120-32 56 56 0 01120 32C120-92 76-50 0 0z', coral) +
  shaded((black) => shape('M0 0C76-50 120-92 120-142a56 56 0 00-34-52C100-120 60-50 0 0z', black), 0.12) +
  lit((white) => line('M-96-140a34 34 0 0126-34', white, 12), 0.6) +
  shape('M0-160c24 32 38 48 38 70a38 38 0 01-76 0c0-22 14-38 38-70z', paper) +
  box(-6, -112, 12, 40, deep, 5) +
  box(-20, -98, 40, 12, deep, 5);

/** Whoever presses it first may answer. */
export const buzzer = ({ pale, light, deep, dark }: Tones) =>
  shape('M-58-116c0-50 22-66 58-66s58 16 58 66z', coral) +
  shaded((black) => shape('M20-180c26 6 38 24 38 64H34c2-26-2-48-14-64z', black), 0.14) +
  lit((white) => line('M-38-134c3-18 12-26 26-30', white, 9), 0.6) +
  box(-70, -122, 140, 18, dark, 9) +
  box(-96, -108, 192, 108, light, 18) +
  shaded((black) => shape('M52-108h26a18 18 0 0118 18v72a18 18 0 01-18 18H52z', black), 0.12) +
  disc(0, -54, 44, pale) +
  at(0, -51, questionMark(deep, 15), { scale: 0.66 });

/**
 * The origin of the inside is the center of the lens. Nothing clips it here, so it has to fit into
 * a radius of 66. The reflection is painted over it, and the rim covers the upper end of the
 * handle.
 */
export const magnifier = (inside: string, { pale, deep, dark }: Tones) =>
  line('M46-62L104-4', dark, 24) +
  line('M46-62L62-46', slate, 16) +
  disc(0, -118, 82, deep) +
  disc(0, -118, 66, pale) +
  at(0, -118, inside) +
  lit((white) => line('M-46-128a48 48 0 0130-36', white, 9), 0.8);

/**
 * The body is painted after the soup and hides what lies below y = -94, so that only the far side
 * of the rim and of the soup can be seen.
 */
export const bowl = ({ deep }: Tones) =>
  line('M-30-122c-10-16 12-24 0-42M4-122c-10-16 12-24 0-42M38-122c-10-16 12-24 0-42', mist, 7) +
  `<ellipse cy="-96" rx="84" ry="17" fill="${paper}"/><ellipse cy="-96" rx="70" ry="11" fill="#F28C38"/>` +
  disc(-20, -97, 5, '#2E9E6B') +
  disc(16, -94, 5, '#2E9E6B') +
  disc(34, -99, 4, sun) +
  shape('M-84-94h168c0 56-36 84-60 88h-48c-24-4-60-32-60-88z', deep) +
  lit((white) => shape('M-84-94h22c0 50 20 74 40 88h-2c-24-4-60-32-60-88z', white), 0.2) +
  box(-32, -10, 64, 10, ink, 4);

/**
 * A finished string, made once when the module loads. Multiplying and taking the remainder
 * scatters the flakes without random numbers, so the picture stays the same. Flake 5 has x = -390
 * + 485 = 95, y = -225 + 115 = -110 and a radius of 3 + 2 * 1.5 = 6.
 */
export const snow = times(22, (i) => disc(-390 + ((i * 97) % 780), -225 + ((i * 61) % 190), 3 + (i % 3) * 1.5, paper));

/**
 * Head and body overlap by 14 units, and the scarf is painted over the place where they meet.
 * Likewise, the brim of the hat covers the top of the head at y = -166.
 */
export const snowman = ({ deep }: Tones) =>
  disc(0, -50, 54, paper) +
  shaded((black) => shape('M30-94a54 54 0 01-20 98c34-20 40-60 20-98z', black), 0.08) +
  disc(0, -128, 38, paper) +
  shape('M-36-106q36 20 72 0l4 18q-40 20-80 0z', coral) +
  shape('M14-96h20l4 44h-20z', coral) +
  disc(-12, -136, 4.5, ink) +
  disc(12, -136, 4.5, ink) +
  shape('M0-128l30 6-30 6z', '#F28C38') +
  box(-26, -206, 52, 46, deep, 5) +
  box(-42, -166, 84, 11, deep, 5) +
  box(-26, -178, 52, 9, sun) +
  disc(0, -66, 5, ink) +
  disc(0, -42, 5, ink);
