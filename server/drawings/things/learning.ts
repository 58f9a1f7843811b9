/*
 * Draws learning props as SVG markup: a stack of books, a badge, a bulb and a magnifier, plus a
 * question mark that the buzzer borrows. Most are built upwards from y 0, but the question mark is
 * drawn around its own origin so that it can be centred on something else. `book` and `portrait`
 * are building blocks for the larger pictures here.
 */
import { at, box, coral, cream, disc, faint, ink, line, lit, mist, paper, shape, slate, sun, times } from '../brush';
import type { Tones } from '../tones';

/**
 * `y` is the top edge and `shift` moves the middle sideways: width 200 with shift 8 starts at x
 * -92. Books are 36 high, so tops at -36, -72 and -108 stack exactly. The cream pages start 16
 * from the left, which leaves a spine, and run to the right edge.
 */
const book = (y: number, width: number, fill: string, shift = 0) =>
  box(shift - width / 2, y, width, 36, fill, 8) +
  box(shift - width / 2 + 16, y + 7, width - 16, 22, cream) +
  line(`M${shift - width / 2 + 24} ${y + 18}h${width - 34}`, mist, 3) +
  lit(box(shift - width / 2, y + 3, width * 0.5, 5, paper, 2));

export const booksAndCap = ({ mid, deep }: Tones) =>
  book(-36, 230, deep) +
  book(-72, 200, coral, 8) +
  book(-108, 206, mid, -6) +
  shape('M-48-146v34c22 18 74 18 96 0v-34z', ink) +
  shape('M0-216L122-164 0-112-122-164z', '#1E293B') +
  lit(shape('M0-216L-122-164l20 8L16-210z', paper), 0.16) +
  line('M0-164l84 16v44', sun, 6) +
  disc(84, -96, 10, sun);

/**
 * The shoulders end at y 0, so the badge can set the portrait on the lower edge of its photo by
 * placing it at -60. Hair comes last, over the head.
 */
const portrait = (shirt: string) =>
  shape('M-28 0c0-18 12-26 28-26s28 8 28 26z', shirt) +
  disc(0, -42, 16, '#F2C6A0') +
  shape('M-17-44c-2-16 6-22 17-22s19 6 17 22c-6-9-26-12-34 0z', '#4A2E1D');

/** Hangs from the top of the picture. */
export const nameBadge = ({ light, mid, deep }: Tones) =>
  shape('M-40-900h24L10-192h-20zM40-900H16L-10-192h20z', coral) +
  box(-16, -204, 32, 24, mist, 6) +
  box(-76, -186, 152, 186, paper, 16) +
  shape('M-76-146v-24a16 16 0 0116-16H60a16 16 0 0116 16v24z', deep) +
  box(-20, -174, 40, 9, paper, 4.5) +
  box(-36, -132, 72, 72, light, 14) +
  at(0, -60, portrait(mid)) +
  line('M-40-40h80', deep, 10) +
  line('M-26-19h52', mist, 8);

/**
 * The dot grows with the stroke: width 15 gives it a radius of 9.3.
 */
export const questionMark = (fill: string, width = 15) =>
  line('M-22-24a23 23 0 1132 21c-8 4-10 9-10 17', fill, width) + disc(0, 36, width * 0.62, fill);

/**
 * The seven rays turn from -108 to 108 degrees in steps of 36, so they fan out evenly around the
 * glass and leave the lower part free for the socket. They start 112 from the centre, outside the
 * glow of radius 100.
 */
export const bulb = ({ dark, deep }: Tones) =>
  faint(0.35, disc(0, -122, 100, sun)) +
  times(7, (i) => at(0, -122, line('M0-112v-16', sun, 8), { turn: -108 + i * 36 })) +
  shape('M0-200a70 70 0 0144 124c-11 10-15 18-15 30h-58c0-12-4-20-15-30A70 70 0 010-200z', sun) +
  lit(line('M-44-130a46 46 0 0128-42', paper, 11), 0.8) +
  line('M-14-50v-42l-14-22 14 7 14-13 14 13 14-7-14 22v42', paper, 6) +
  box(-30, -44, 60, 15, dark, 7) +
  box(-26, -27, 52, 14, deep, 7) +
  shape('M-16-11h32l-8 11H-8z', dark);

/**
 * `inside` is drawn with 0, 0 at the centre of the lens. Nothing here clips it, so it has to fit
 * within the radius of 66.
 */
export const magnifier = (inside: string, { pale, deep, dark }: Tones) =>
  line('M46-62L104-4', dark, 24) +
  line('M46-62L62-46', slate, 16) +
  disc(0, -118, 82, deep) +
  disc(0, -118, 66, pale) +
  at(0, -118, inside) +
  lit(line('M-46-128a48 48 0 0130-36', paper, 9), 0.8);
