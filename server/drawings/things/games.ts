/*
 * Draws prizes and game props as SVG markup, with the middle of the foot at 0, 0. Colours from the
 * tones go to bases and housings, while gold, coral and the shading stay the same in every hue.
 * `cup` and `podium` take finished markup from the caller and place it among their own layers, so
 * its coordinates have to suit them.
 */
import { at, box, coral, disc, ink, line, lit, paper, shaded, shape, star, sun, times, wood } from '../brush';
import type { Tones } from '../tones';
import { questionMark } from './learning';

const gold = sun;
const darkGold = '#D9920F';

/**
 * The sign is not moved or scaled, so it must be drawn in the cup's own coordinates, on the bowl
 * between y -204 and -82. The handles come first so that the bowl covers their ends.
 */
export function cup({ deep, dark }: Tones, sign = star(0, -148, 26, paper)): string {
  return (
    line('M-62-186h-30c0 42 16 58 44 62M62-186h30c0 42-16 58-44 62', darkGold, 13) +
    shape('M-66-204H66v46c0 52-26 76-66 76s-66-24-66-76z', gold) +
    shaded(shape('M26-204h40v46c0 52-26 76-66 76 22-14 26-40 26-70z', ink), 0.12) +
    lit(shape('M-54-192h16v40c0 24 4 40 12 50-20-8-28-26-28-50z', paper), 0.5) +
    sign +
    shape('M-10-84h20l6 36h-32z', darkGold) +
    box(-52, -50, 104, 50, deep, 9) +
    shaded(box(14, -50, 38, 50, ink, 9), 0.16) +
    box(-28, -32, 56, 14, gold, 7) +
    box(-60, -8, 120, 8, dark, 4)
  );
}

/**
 * Made for the `sign` of `cup`: its coordinates already lie on the bowl. Being a constant, it
 * ignores the tones.
 */
export const leafSign =
  shape('M4-116c-40-8-42-48 30-62 8 48-6 70-30 62z', '#1F9D61') + line('M0-104c4-22 14-38 24-50', '#D5F5E0', 5);

/**
 * Five shaded wedges, turned by 72 degrees each around the star's centre, darken one half of every
 * point and make the star look folded.
 */
export function starPrize({ deep, dark }: Tones): string {
  return (
    star(0, -134, 88, gold) +
    times(5, (i) => at(0, -134, shaded(shape('M0-86V0l25-34z', ink), 0.12), { turn: i * 72 })) +
    box(-60, -50, 120, 50, deep, 9) +
    shaded(box(14, -50, 46, 50, ink, 9), 0.16) +
    disc(0, -25, 13, gold) +
    box(-70, -8, 140, 8, dark, 4)
  );
}

/** A podium with three prizes. */
export function podium({ mid, deep }: Tones, [first, second, third]: [string, string, string]): string {
  // The prize's foot goes to the top of the step, and the step is painted over it. Steps are 108
  // wide, so the x values -108, 0 and 108 make them touch without a gap.
  const step = (x: number, height: number, fill: string, prize: string) =>
    at(x, -height, prize) +
    box(x - 54, -height, 108, height, fill, 5) +
    lit(box(x - 54, -height, 108, 8, paper, 4), 0.35);
  // Second place stands on the left and third on the right. The winner's step is joined after
  // both, so a wide prize there overlaps its neighbours.
  return step(-108, 46, mid, second) + step(108, 30, mid, third) + step(0, 68, deep, first) + star(0, -34, 17, gold);
}

export function target({ deep }: Tones): string {
  // The radii shrink by 19, from 96 through 77, 58 and 39 to 20. The largest has to be painted
  // first, or it would hide the others.
  const rings = [coral, paper, coral, paper, coral];
  return (
    line('M-62-40L-88 2M62-40L88 2', wood, 11) +
    disc(0, -112, 108, deep) +
    rings.map((fill, i) => disc(0, -112, 96 - i * 19, fill)).join('') +
    shaded(shape('M68-180A96 96 0 01-68-44z', ink), 0.08) +
    line('M0-112L92-176', ink, 7) +
    shape('M84-170l10-28 30-20-4 24 22 10-32 16z', sun)
  );
}

/**
 * The collar and housing cover the lower edge of the coral cap. The question mark reaches from
 * about -54 to 45 around its origin, so at scale 0.66 and y -51 its middle falls on the disc's
 * centre at -54.
 */
export const buzzer = ({ pale, light, deep, dark }: Tones) =>
  shape('M-58-116c0-50 22-66 58-66s58 16 58 66z', coral) +
  shaded(shape('M20-180c26 6 38 24 38 64H34c2-26-2-48-14-64z', ink), 0.14) +
  lit(line('M-38-134c3-18 12-26 26-30', paper, 9), 0.6) +
  box(-70, -122, 140, 18, dark, 9) +
  box(-96, -108, 192, 108, light, 18) +
  shaded(shape('M52-108h26a18 18 0 0118 18v72a18 18 0 01-18 18H52z', ink), 0.12) +
  disc(0, -54, 44, pale) +
  at(0, -51, questionMark(deep, 15), { scale: 0.66 });
