/*
 * Draws clothes, a charging station, a solar panel and light bulbs as SVG markup. Garments share
 * one hook and are meant to hang from a rail, and scarves and bulbs hang from a cord that ends at
 * y -182, so the caller can line them up with one shift. Fabric patterns are passed in as markup
 * and have to match the garment's coordinates.
 */
import { box, coral, disc, ink, line, lit, mist, paper, shaded, shape, slate, star, sun, times } from '../brush';
import type { Tones } from '../tones';

/** Products of tenants that don't sell phones. The middle of the lower edge is at 0, 0. */

const hook = line('M0-214v-12a9 9 0 10-9-9', slate, 5) + line('M-52-186L0-214l52 28', slate, 6);

/**
 * The hook comes first so that the shoulders cover its lower ends. The three buttons sit on the
 * middle strip, which is 28 wide, at y -96, -64 and -32.
 */
export const coat = ({ light, mid, deep, dark }: Tones) =>
  hook +
  shape('M-46-196q46 26 92 0l40 26 24 114-34 8-12-48V0H-64v-96l-12 48-34-8 24-114z', deep) +
  shape('M-46-196q46 26 92 0L14-120V0h-28v-120z', mid) +
  shape('M-46-196q22 14 46 14L-14-120zM46-196q-22 14-46 14l14 62z', dark) +
  times(3, (i) => disc(0, -96 + i * 32, 5, sun)) +
  box(-54, -56, 30, 7, dark, 3) +
  box(24, -56, 30, 7, dark, 3) +
  lit(shape('M-64-96l8-66-30-8-24 114 12 3z', light), 0.3);

/**
 * `stripe` can default to `mid` because parameters are evaluated from left to right. The third of
 * the five stripes spans x -4 to 3 and is pale: it forms the strip under the buttons. The collar
 * is painted later to cover the stripes' upper ends.
 */
export const shirt = ({ pale, light, mid, deep }: Tones, stripe = mid) =>
  hook +
  shape('M-34-194Q0-170 34-194l46 22 26 52-34 20-14-20V-6H-58v-114l-14 20-34-20 26-52z', light) +
  times(5, (i) => box(-46 + i * 21, -172, 7, 166, i === 2 ? pale : stripe)) +
  shape('M-34-194Q0-170 34-194L16-150 0-174l-16 24z', paper) +
  times(4, (i) => disc(0, -134 + i * 34, 4, deep)) +
  shaded(shape('M58-120V-6H36V-180l44 8 26 52-34 20z', ink), 0.08);

/** Hangs from its loop. */
export const scarf = (fill: string, pattern: string) =>
  line('M0-182v14', slate, 4) +
  shape('M-24-168h48v140h-48z', fill) +
  pattern +
  times(6, (i) => line(`M${-20 + i * 8}-26v16`, fill, 4)) +
  lit(box(-24, -168, 10, 140, paper), 0.25);

/**
 * Fits the cloth of `scarf` exactly, which spans x -24 to 24 and y -168 to -28. On something of
 * another size the bands would stick out or fall short.
 */
export const checks = (fill: string) =>
  times(3, (i) => box(-24, -146 + i * 40, 48, 12, fill)) + box(-5, -168, 10, 140, fill);

/** A charging station for cars. */
export const station = ({ pale, light, mid, deep, dark }: Tones) =>
  line('M52-150c44 0 44 30 44 62s-6 60-26 60-20-26-18-44', dark, 9) +
  box(-60, -10, 120, 12, slate, 5) +
  box(-52, -206, 104, 200, deep, 18) +
  box(-38, -190, 76, 58, pale, 9) +
  shape('M6-184l-24 32h16l-6 20 26-30H2z', coral) +
  box(-38, -118, 76, 10, light, 5) +
  box(-38, -118, 52, 10, sun, 5) +
  lit(box(-52, -190, 12, 168, paper, 6), 0.25) +
  disc(0, -70, 22, mid) +
  disc(0, -70, 9, paper);

/** A solar panel on its feet, leaning back. */
export function panel({ light, deep, dark }: Tones): string {
  // Half the width of the cell area at a given height. It widens downwards almost like the frame,
  // from about 86 at y -164 to 105 at y -43, which keeps the cells inside the slanted sides.
  const half = (y: number) => 112 + y * 0.16;
  const cell = (column: number, row: number) => {
    // Cells are 37 high in rows 42 apart, leaving gaps of 5: row 0 runs from -164 to -127 and row
    // 1 from -122 to -85.
    const [top, bottom] = [row * 42 - 164, row * 42 - 127];
    // Maps edges 0 to 4 onto the full width and moves an edge 3 towards the inside of its cell.
    // For column 1 at y -164, half is 85.76, so the left edge is -42.88 + 3, written as -39.9, and
    // the right edge is -3.0.
    const x = (edge: number, y: number) => (half(y) * (edge / 2 - 1) + (edge > column ? -3 : 3)).toFixed(1);
    const corners = [
      x(column, top),
      top,
      x(column + 1, top),
      top,
      x(column + 1, bottom),
      bottom,
      x(column, bottom),
      bottom,
    ];
    // The corners go round the cell in order, or the outline would cross itself. A sum of column
    // and row divisible by 3 gives a light cell, here four of the twelve.
    return shape(`M${corners.join(' ')}z`, (column + row) % 3 ? deep : light);
  };
  return (
    line('M-70-40V0M70-40V0M-96 0h192', slate, 9) +
    shape('M-92-172H92l24 142h-232z', dark) +
    times(3, (row) => times(4, (column) => cell(column, row))) +
    lit(shape('M-92-172h60L-60-30h-56z', paper), 0.14)
  );
}

/**
 * The star marks a bulb that is on. Callers pass false, with a paler fill, for the others.
 */
export const lightBulb = (fill: string, isOn = true) =>
  line('M0-182v30', slate, 4) +
  box(-13, -156, 26, 30, slate, 6) +
  times(2, (i) => line(`M-12 ${-146 + i * 10}h24`, mist, 3)) +
  shape('M-13-128h26c4 22 27 32 27 62a40 40 0 01-80 0c0-30 23-40 27-62z', fill) +
  (isOn ? star(0, -64, 16, paper) : '') +
  lit(shape('M-30-70a30 30 0 0116-28l6 10a20 20 0 00-11 20z', paper), 0.5);
