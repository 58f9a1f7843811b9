/*
 * Draws outdoor scenes and objects as SVG markup: a race finish, mountains, signs, a compass,
 * balloons and weather. Some results are backgrounds that spread far to both sides, others are
 * single objects standing near y 0. `checks`, `lane`, `sign` and `balloon` are repeated with
 * different numbers to build the larger pictures. Snow and rain compute scattered positions from
 * the index, with no randomness, so the same picture comes out each time.
 */
import { at, box, coral, disc, ink, line, lit, paper, shaded, shape, star, sun, times, wood } from '../brush';
import type { Tones } from '../tones';

/**
 * The top left corner is at 0, 0. Just the dark squares are drawn; the rest return an empty string
 * and let the background show through.
 */
const checks = (columns: number, rows: number, size: number) =>
  times(columns * rows, (i) => {
    // Counts row by row: with 14 columns, index 15 is column 1 in row 1, whose even sum makes it
    // dark.
    const [column, row] = [i % columns, Math.floor(i / columns)];
    return (column + row) % 2 ? '' : box(column * size, row * size, size, size, ink);
  });

/** A track that leads through the finish. */
export function finish({ pale, deep, dark }: Tones): string {
  // Lane lines fan out because their lower x is five times the upper one: 84 becomes 420, which is
  // also the corner of the coral track.
  const lane = (top: number, bottom: number) => `M${top}-26L${bottom} 160`;
  const post = (x: number) => box(x - 9, -196, 18, 206, deep, 5) + lit(box(x - 6, -190, 5, 190, paper), 0.3);
  // The checks depend on the shapes below them: 14 squares of 12 make 168, the track's width at
  // the line, and 5 by 4 squares of 16 fill an end of the banner, 80 by 64. The banner follows the
  // posts to cover their tops.
  return (
    shape('M-84-26H84L420 160H-420z', coral) +
    [-84, -28, 28, 84].map((x) => line(lane(x, x * 5), pale, 5)).join('') +
    at(-84, -26, checks(14, 2, 12)) +
    post(-142) +
    post(142) +
    box(-160, -214, 320, 64, paper, 8) +
    at(-160, -214, checks(5, 4, 16)) +
    at(80, -214, checks(5, 4, 16)) +
    star(0, -181, 24, sun) +
    line('M-142-214v-16M142-214v-16', dark, 5) +
    shape('M-140-232l44 10-44 10zM144-232l44 10-44 10z', coral)
  );
}

/** Mountains in the background. */
export const peaks = ({ mid }: Tones) => shape('M-420-20L-240-124-90-20zM70-20L236-110 380-20z', mid);

/**
 * The last argument of `line` is attribute text. Dashes of 1 with gaps of 16 turn the path into a
 * dotted trail.
 */
export const summit = ({ deep, dark }: Tones) =>
  shape('M-190 0L0-190 190 0z', deep) +
  shaded(shape('M0-190L190 0H40L16-70z', ink), 0.16) +
  shape('M0-190l-52 52 22-6 16 18 18-16 20 14 14-14 16 6z', paper) +
  line('M0-188v-42', dark, 6) +
  shape('M3-230l52 15-52 16z', coral) +
  line('M-96-4c40-14 108-12 84-40s-46-22-18-50 20-26 24-40', paper, 7, ' stroke-dasharray="1 16"');

export function signpost({ mid, deep }: Tones): string {
  // `side` is 1 or -1 and mirrors the board: with -1 the tail is at x 92 and the tip at -106. The
  // line of writing is not mirrored.
  const sign = (y: number, side: number, fill: string) =>
    at(
      0,
      y,
      shape(`M${-side * 92}-23H${side * 78}L${side * 106} 0 ${side * 78} 23H${-side * 92}z`, fill) +
        line('M-56 0H50', paper, 8),
    );
  return box(-8, -224, 16, 228, wood, 4) + sign(-186, 1, coral) + sign(-130, -1, mid) + sign(-76, 1, deep);
}

/**
 * Parts are drawn around the dial's centre, which is then moved up to y -106. The two halves of
 * the needle share one turn of 36 degrees, so they stay in line.
 */
export const compass = ({ pale, deep, dark }: Tones) =>
  at(
    0,
    -106,
    disc(0, 0, 108, deep) +
      shaded(shape('M76-76A108 108 0 01-76 76z', ink), 0.12) +
      disc(0, 0, 88, paper) +
      disc(0, 0, 70, pale) +
      times(4, (i) => at(0, 0, box(-4, -84, 8, 18, dark, 4), { turn: i * 90 })) +
      at(0, 0, shape('M0-66L17 0h-34z', coral) + shape('M0 66L17 0h-34z', dark), { turn: 36 }) +
      disc(0, 0, 9, sun),
  );

/** Rock columns, formed by wind and rain. */
export const chimneys = ({ mid, deep }: Tones) =>
  [
    [-318, 60],
    [-262, 96],
    [276, 84],
    [330, 54],
  ]
    .map(([x = 0, height = 0]) =>
      at(
        x,
        -22,
        shape(`M-32 0L-15-${height}H15L32 0z`, mid) +
          shaded(shape(`M8 0L4-${height}H15L32 0z`, ink), 0.1) +
          shape(`M-24-${height - 4}L0-${height + 34} 24-${height - 4}z`, deep),
      ),
    )
    .join('');

/** The nearest one carries a sign. */
export function balloons({ mid, dark }: Tones, sign: string): string {
  // `on` is drawn in the balloon's own coordinates and scaled with it. It goes last, so it lies on
  // the envelope, which spans y -190 to -40.
  const balloon = (x: number, y: number, scale: number, fill: string, stripe: string, on = '') =>
    at(
      x,
      y,
      line('M-22-44L-12 0M22-44L12 0', dark, 3) +
        box(-16, -4, 32, 24, wood, 5) +
        shape('M0-190a74 74 0 0174 76c0 34-34 54-46 74h-56c-12-20-46-40-46-74a74 74 0 0174-76z', fill) +
        shape('M0-190c26 10 38 40 38 76 0 34-12 54-18 74h-40c-6-20-18-40-18-74 0-36 12-66 38-76z', stripe) +
        lit(shape('M-18-186c-34 14-48 40-48 72 0 18 10 32 20 44-4-40 0-84 28-116z', paper), 0.3) +
        on,
      { scale },
    );
  // The two smaller balloons come first, so the nearest one covers them wherever they meet.
  return (
    balloon(-176, -66, 0.5, sun, paper) + balloon(180, -100, 0.44, mid, paper) + balloon(0, -30, 1, coral, paper, sign)
  );
}

/**
 * Multiplying by 97 and 61 and taking the remainder scatters the flakes. Flake 9 gets x -390 + 873
 * % 780 = -297 and y -225 + 549 % 190 = -56. It is computed once, when the module loads.
 */
export const snow = times(22, (i) => disc(-390 + ((i * 97) % 780), -225 + ((i * 61) % 190), 3 + (i % 3) * 1.5, paper));

export const snowman = ({ deep }: Tones) =>
  disc(0, -50, 54, paper) +
  shaded(shape('M30-94a54 54 0 01-20 98c34-20 40-60 20-98z', ink), 0.08) +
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

/**
 * Drops are 75 apart, from x -300 to 300, and the remainder varies their height: drop 2 starts at
 * y -205 + 106 % 90 = -189.
 */
export const rain = (color: string) =>
  times(9, (i) => line(`M${-300 + i * 75} ${-205 + ((i * 53) % 90)}l-9 26`, color, 6));
