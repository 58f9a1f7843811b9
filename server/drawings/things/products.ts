/*
 * Draws the products of a phone shop, and things to show them with, as SVG markup. Devices take
 * their colours from the tones they are given, so one picture can show the same device in several
 * hues. A phone case is assembled from a fill and a pattern such as `waves`, `stripes` or `heart`,
 * which must already fit the case's outline. Screens, straps and highlights are separate layers
 * whose numbers depend on the body beneath them.
 */
import { at, box, coral, disc, ink, line, lit, mist, oval, paper, shaded, shape, slate, sun, times } from '../brush';
import type { Tones } from '../tones';

/** Products. The middle of the lower edge is at 0, 0. */

const phoneWidth = 108;
/**
 * Front and back share this size so that they match side by side. The screen, camera and
 * highlights use fixed numbers, so a change here means adjusting those as well.
 */
const phoneHeight = 210;

/**
 * The screen is 8 smaller than the body on every side. The two waves repeat its corner radius of
 * 13 at the bottom; otherwise they would stick out at the corners.
 */
export function phone({ pale, light, mid, deep }: Tones): string {
  return (
    box(-phoneWidth / 2, -phoneHeight, phoneWidth, phoneHeight, ink, 20) +
    box(-46, -202, 92, 194, light, 13) +
    disc(14, -132, 22, sun) +
    shape('M-46-84C-24-120 8-66 46-104V-21a13 13 0 01-13 13h-66a13 13 0 01-13-13z', mid) +
    shape('M-46-48C-14-82 14-24 46-60v39a13 13 0 01-13 13h-66a13 13 0 01-13-13z', deep) +
    line('M-16-20h32', pale, 4) +
    box(-15, -196, 30, 9, ink, 4.5) +
    lit(shape('M-46-189a13 13 0 0113-13h30L-46-96z', paper), 0.4)
  );
}

/**
 * `lens` adds a small glint up and to the left of the centre. Three lenses and a small light form
 * a square grid, 28 apart, in the middle of the camera field.
 */
export function phoneBack(fill: string): string {
  const lens = (x: number, y: number) => disc(x, y, 12, ink) + disc(x - 3, y - 3, 4, slate);
  return (
    box(-phoneWidth / 2, -phoneHeight, phoneWidth, phoneHeight, fill, 20) +
    lit(shape('M-54-190a20 20 0 0120-20h14V0h-14a20 20 0 01-20-20z', paper), 0.22) +
    shaded(box(-44, -200, 62, 62, ink, 18)) +
    lens(-27, -183) +
    lens(1, -183) +
    lens(-27, -155) +
    disc(1, -155, 5, paper)
  );
}

/** Stands on its long side. */
export function tablet({ pale, light, mid, deep }: Tones): string {
  // The hills end in the same corner radius of 8 as the screen, for a flush lower edge. The second
  // of the four icons is coral.
  return (
    box(-140, -186, 280, 186, ink, 18) +
    box(-128, -174, 256, 162, light, 8) +
    disc(58, -118, 28, sun) +
    shape('M-128-66l70-64 62 56 40-34 84 74v14a8 8 0 01-8 8h-240a8 8 0 01-8-8z', mid) +
    shape('M-128-44C-60-84-10-20 128-56v36a8 8 0 01-8 8h-240a8 8 0 01-8-8z', deep) +
    times(4, (i) => box(-112 + i * 26, -160, 18, 18, i === 1 ? coral : pale, 5)) +
    lit(shape('M-128-166a8 8 0 018-8h94L-128-72z', paper), 0.34)
  );
}

/**
 * The tip is at 0, 0, so that is the point `at` moves. As a constant it has no tones.
 */
export const stylus = box(-6, -170, 12, 140, paper, 6) + box(0, -170, 6, 140, mist, 3) + shape('M-6-32H6L0 0z', ink);

/**
 * `strap` defaults to the deep tone, so a second watch can differ by its strap.
 */
export function watch({ light, deep, dark }: Tones, strap = deep): string {
  // A faint full circle with an arc for `share`, from 0 to 1, on top. Circles start at the right,
  // so the turn of -90 degrees makes the arc begin at the top.
  const ring = (radius: number, color: string, share: number) => {
    // The circumference turns the share into a dash length. Radius 42 gives about 264, so 0.8
    // draws 211; the gap of a full 264 keeps a second dash from appearing.
    const length = 2 * Math.PI * radius;
    return (
      `<circle cy="-110" r="${radius}" fill="none" stroke="${color}" stroke-opacity=".25" stroke-width="10"/>` +
      `<circle cy="-110" r="${radius}" fill="none" stroke="${color}" stroke-width="10" stroke-linecap="round" stroke-dasharray="${length * share} ${length}" transform="rotate(-90 0 -110)"/>`
    );
  };
  // The rings are centred at y -110, the middle of the case. Radii 14 apart with strokes of 10
  // leave gaps of 4. The case covers the inner ends of the strap.
  return (
    shape('M-36-218h72l8 60h-88zM-36 0h72l8-62h-88z', strap) +
    lit(shape('M-36-218h16l-4 60h-20zM-36 0h16l-4-62h-20z', paper), 0.2) +
    times(3, (i) => disc(0, -14 - i * 14, 3.5, dark)) +
    box(-64, -174, 128, 128, ink, 38) +
    box(62, -126, 9, 30, slate, 4) +
    ring(42, coral, 0.8) +
    ring(28, sun, 0.62) +
    ring(14, light, 0.4) +
    lit(shape('M-54-120v-18a26 26 0 0126-26h24z', paper), 0.16)
  );
}

export function headphones({ light, mid, deep, dark }: Tones): string {
  // `side` is 1 or -1. It places the cup and puts the dark pad on the side that faces the head, so
  // the pad's x depends on it too.
  const cup = (side: number) =>
    at(
      side * 82,
      -72,
      box(-22, -46, 44, 92, deep, 20) +
        box(side > 0 ? -28 : 12, -38, 16, 76, dark, 8) +
        lit(box(-16, -38, 8, 70, paper, 4)),
    );
  // The same arc is drawn twice, 20 and then 10 wide, which leaves a dark border of 5 on both
  // sides. The cups cover its ends.
  return (
    line('M-84-84v-30a84 84 0 01168 0v30', dark, 20) +
    line('M-84-84v-30a84 84 0 01168 0v30', mid, 10) +
    line('M-58-174a84 84 0 0134-20', light, 7) +
    cup(-1) +
    cup(1)
  );
}

export const notes = (fill: string) =>
  line('M0 0V-44l30-8V-8', fill, 7) + disc(-8, 0, 10, fill) + disc(22, -8, 10, fill);

/** A phone case with a pattern. It hangs from its loop. */
export function phoneCase(fill: string, pattern: string): string {
  // The pattern lies over the case but under the camera field. Nothing clips it, so it has to stay
  // within x -42 to 42 and y -160 to 0.
  return (
    line('M0-160v-22', slate, 4) +
    box(-42, -160, 84, 160, fill, 18) +
    pattern +
    box(-34, -152, 38, 38, paper, 11) +
    lit(box(-36, -104, 8, 92, paper, 4))
  );
}

/**
 * The lower wave ends with the case's corner radius of 18, so it meets the bottom edge without
 * sticking out.
 */
export const waves = (fill: string) =>
  shape(
    'M-42-74q21-24 42 0t42 0v22q-21 24-42 0t-42 0zM-42-28q21-24 42 0t42 0v10A18 18 0 0124 0h-48a18 18 0 01-18-18z',
    fill,
  );
export const stripes = (fill: string) => times(4, (i) => line(`M-30 ${-76 + i * 20}l60-18`, fill, 7));
/**
 * `size` is half the width, since the path reaches 14 to either side: 24 gives a scale of 1.71 and
 * a heart 48 wide. The point lies below `y`, by 10 times the scale.
 */
export const heart = (x: number, y: number, size: number, fill: string) =>
  at(x, y, shape('M0 10C-10 2-14-3-14-8a7.5 7.5 0 0114-4 7.5 7.5 0 0114 4c0 5-4 10-14 18z', fill), {
    scale: size / 14,
  });

export function umbrella(first: string, second: string): string {
  // The hem is six arcs of 50. The panels below repeat the same arcs for their part of it, so
  // their edges coincide with the cloth; a change to the hem has to be made in all four paths.
  const cloth = 'M-150-92a150 128 0 01300 0q-25-22-50 0-25-22-50 0-25-22-50 0-25-22-50 0-25-22-50 0-25-22-50 0z';
  const middle = 'M-50-92c0-60 20-110 50-128 30 18 50 68 50 128q-25-22-50 0-25-22-50 0z';
  const left = 'M-150-92c6-66 66-122 150-128-60 18-98 68-100 128q-25-22-50 0z';
  const right = 'M100-92c-2-60-40-110-100-128 90 0 150 60 150 128q-25-22-50 0z';
  // The handle goes first because the cloth hides its upper part.
  return (
    line('M0-228v16L76 0', ink, 9) +
    shape(cloth, first) +
    shape(middle, second) +
    lit(shape(left, paper), 0.2) +
    shaded(shape(right, ink), 0.12)
  );
}

/** A wall plug with a cable to its right. */
export function charger({ light, deep }: Tones): string {
  // The body covers the start of the cable and the inner ends of the two pins, so these have to
  // come before it.
  return (
    line('M60-74h40c64 0 64 66 12 66s-50-70 14-70h22', deep, 12) +
    box(142, -93, 36, 30, paper, 7) +
    box(176, -87, 18, 18, slate, 3) +
    box(-128, -128, 44, 14, slate, 4) +
    box(-128, -66, 44, 14, slate, 4) +
    box(-92, -166, 156, 150, paper, 32) +
    shaded(shape('M30-166a34 34 0 0134 34v82a34 34 0 01-34 34z', ink), 0.08) +
    disc(-16, -92, 48, light) +
    shape('M-8-132l-34 46h22l-8 34 38-48H-12z', deep)
  );
}

/** A round pedestal. */
export const pedestal = ({ pale, light }: Tones, halfWidth: number) =>
  shape(`M${-halfWidth}-24v24a${halfWidth} 16 0 00${2 * halfWidth} 0v-24z`, light) +
  shaded(shape(`M${halfWidth * 0.3}-10v25.5a${halfWidth} 16 0 00${halfWidth * 0.7}-15.5v-24z`, ink), 0.1) +
  oval(0, -24, halfWidth, 16, pale);
