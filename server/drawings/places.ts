import {
  at,
  box,
  coral,
  disc,
  faint,
  far,
  ink,
  line,
  lit,
  oval,
  paper,
  shaded,
  shape,
  sun,
  times,
  wood,
} from './brush';
import type { Tones } from './tones';

/**
 * Draws the surroundings of a subject that stands on the point 0, 0; y grows downward. They reach far beyond the
 * visible part, so that frames of any shape can be cut from them.
 */
export type Place = (tones: Tones) => string;

const above = (fill: string) => box(-far, -far, 2 * far, far, fill);
const below = (y: number, fill: string) => box(-far, y, 2 * far, far, fill);
const ground = ({ mid }: Tones) => below(-24, mid) + lit(box(-far, -24, 2 * far, 6, paper), 0.3);
const halo = ({ pale }: Tones) => disc(0, -110, 200, pale) + lit(disc(0, -110, 150, paper), 0.55);

/** A bright background for text. */
export const plain: Place = (tones) => above(tones.light) + halo(tones) + ground(tones);

/** A room with something on its wall or floor. */
export const room =
  (...furniture: Place[]): Place =>
  (tones) =>
    plain(tones) + furniture.map((piece) => piece(tones)).join('');

export const window =
  (x: number): Place =>
  ({ pale, light }) =>
    at(
      x,
      -60,
      box(-62, -160, 124, 156, paper, 8) +
        box(-54, -152, 108, 140, pale, 4) +
        disc(28, -106, 17, sun) +
        shape('M-54-40c30-30 60-10 108-34v58a4 4 0 01-4 4H-50a4 4 0 01-4-4z', light) +
        box(-3, -156, 6, 146, paper) +
        box(-58, -86, 116, 6, paper) +
        box(-72, -6, 144, 10, paper, 4),
    );

/** Stands at the edge, in front of the subject. */
export const plant =
  (x: number): Place =>
  ({ deep, dark }) => {
    const leaf = (turn: number, size: number, fill: string) => {
      const [wide, low, high] = [size * 0.27, size * 0.45, size * 0.8];
      const outline = `M0 0C${-wide}-${low} ${-wide}-${high} 0-${size} ${wide}-${high} ${wide}-${low} 0 0z`;
      return at(0, 0, shape(outline, fill), { turn });
    };
    return at(
      x,
      44,
      leaf(-58, 120, dark) + leaf(58, 120, dark) + leaf(-30, 160, deep) + leaf(32, 155, deep) + leaf(0, 184, dark),
    );
  };

export const lamp =
  (x: number): Place =>
  ({ deep, pale }) =>
    at(
      x,
      -196,
      line('M0-700V0', deep, 4) +
        faint(0.5, shape('M-40 30H40L96 172H-96z', pale)) +
        shape('M-14-8h28l30 40h-88z', deep) +
        disc(0, 34, 9, sun),
    );

export const pennants: Place = ({ deep }) => {
  const height = (x: number) => -208 + 26 * Math.cos((x / 140) * Math.PI);
  const flag = (x: number, fill: string) => at(x, height(x), shape('M-15 0h30L0 32z', fill));
  return (
    line(`M-420 ${height(-420)}${times(42, (i) => `L${-400 + i * 20} ${height(-400 + i * 20).toFixed(0)}`)}`, deep, 3) +
    times(20, (i) => flag(-400 + i * 42, [sun, paper, coral][i % 3] ?? paper))
  );
};

export const board =
  (x: number, signs: string): Place =>
  ({ dark }) =>
    at(x, -54, box(-92, -150, 184, 132, wood, 6) + box(-84, -142, 168, 116, dark, 3) + faint(0.8, signs));

export const clock =
  (x: number): Place =>
  ({ deep }) =>
    at(x, -160, disc(0, 0, 36, deep) + disc(0, 0, 28, paper) + line('M0 0V-18M0 0l12 7', deep, 5));

const rack =
  (x: number, y: number): Place =>
  ({ pale, mid }) => {
    const goods = [46, 34, 50, 40, 46].map((height, i) =>
      box(-84 + i * 36, -height, 24, height, i % 2 ? pale : mid, 5),
    );
    return at(x, y, goods.join('') + box(-96, 0, 192, 9, paper, 4));
  };

/** Shelves in the background, too pale to distract from the subject. */
export const store: Place = (tones) => {
  const racks = [-300, 300].flatMap((x) => [-136, -48].map((y) => rack(x, y)(tones)));
  return above(tones.light) + halo(tones) + faint(0.5, racks.join('')) + ground(tones);
};

const cloud = (x: number, y: number, scale = 1) =>
  at(x, y, shape('M-52 14a18 18 0 014-35 30 30 0 0157-10 22 22 0 0134 16 15 15 0 015 29z', paper), { scale });

/** Landscape by day, with an optional view in the distance. */
export const outdoors =
  (distance: Place = () => ''): Place =>
  (tones) =>
    above(tones.pale) +
    disc(-262, -168, 36, sun) +
    faint(0.9, cloud(-190, -140) + cloud(236, -176, 1.2) + cloud(340, -120, 0.8)) +
    shape(`M${-far} 0V-60Q-700-40-420-70T-120-64 200-56 520-84 ${far}-60V0z`, tones.light) +
    distance(tones) +
    ground(tones);

export const stage: Place = ({ light, mid, deep, dark }) => {
  const beam = (side: number) => shape(`M${side * 420}-700L${side * -130} 0H${side * 130}L${side * 250}-700z`, paper);
  return (
    above(deep) +
    faint(0.13, beam(-1) + beam(1)) +
    faint(0.3, disc(0, -118, 150, light)) +
    below(-20, dark) +
    oval(0, 6, 200, 27, mid) +
    shaded(oval(8, 4, 90, 10, ink), 0.2) +
    faint(
      0.6,
      times(14, (i) => disc(-390 + i * 60, -210 + ((i * 71) % 90), 3 + (i % 3), i % 2 ? sun : light)),
    )
  );
};
