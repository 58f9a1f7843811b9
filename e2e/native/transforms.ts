/*
 * Turns the `transform` prop of a view into one 2D matrix and finds the upright box that the
 * transformed view covers. Each entry of the prop becomes a matrix of its own, and these are
 * multiplied in order, around the centre of the view's frame. The resulting matrix can then be
 * passed on to get the box.
 */
import type { Frame } from './layout';

/** A transform like CSS `matrix(a, b, c, d, x, y)`. */
export type Matrix = readonly [number, number, number, number, number, number];

export const atRest: Matrix = [1, 0, 0, 1, 0, 0];

/**
 * The second matrix acts first: a move by 10 within a scale of 2 takes 3 to 16, not 26.
 */
export const within = ([a, b, c, d, x, y]: Matrix, [e, f, g, h, u, v]: Matrix): Matrix => [
  ...([a * e + c * f, b * e + d * f, a * g + c * h, b * g + d * h] as const),
  ...([a * u + c * v + x, b * u + d * v + y] as const),
];

/**
 * Percentages refer to the view's own size, so '50%' of 200 is 100.
 */
const lengthOf = (value: unknown, whole: number) =>
  typeof value === 'string' && value.endsWith('%') ? (parseFloat(value) / 100) * whole : Number(value);

const angleOf = (value: unknown) =>
  String(value).endsWith('deg') ? (parseFloat(String(value)) * Math.PI) / 180 : Number(value);

function stepOf(name: string, value: unknown, { width, height }: Frame): Matrix {
  const turned = Math.sin(angleOf(value));
  const straight = Math.cos(angleOf(value));
  switch (name) {
    case 'translateX':
      return [1, 0, 0, 1, lengthOf(value, width), 0];
    case 'translateY':
      return [1, 0, 0, 1, 0, lengthOf(value, height)];
    case 'scale':
      return [Number(value), 0, 0, Number(value), 0, 0];
    case 'scaleX':
      return [Number(value), 0, 0, 1, 0, 0];
    case 'scaleY':
      return [1, 0, 0, Number(value), 0, 0];
    case 'rotate':
    case 'rotateZ':
      return [straight, turned, -turned, straight, 0, 0];
    default:
      return atRest;
  }
}

/** Returns the matrix of a view's `transform` prop. */
export function matrixOf(transform: unknown, frame: Frame): Matrix {
  if (!Array.isArray(transform) || !transform.length) return atRest;
  const [x, y] = [frame.width / 2, frame.height / 2];
  const steps = (transform as object[]).flatMap((step) =>
    Object.entries(step).map(([name, value]) => stepOf(name, value, frame)),
  );
  // The outer moves keep the centre in place: scaling a 100 by 100 view by 2 gives an x of 50 - 2
  // * 50 = -50.
  return [...steps, [1, 0, 0, 1, -x, -y] as const].reduce(within, [1, 0, 0, 1, x, y] as Matrix);
}

/** Returns the bounding box of a transformed view. */
export function boxIn([a, b, c, d, x, y]: Matrix, { width, height }: { width: number; height: number }): Frame {
  // These are the four corners before the move by x and y. Negative values count, too: a quarter
  // turn of 100 by 50 spans -50 to 0 across.
  const across = [0, a * width, c * height, a * width + c * height];
  const down = [0, b * width, d * height, b * width + d * height];
  const [left, top] = [Math.min(...across), Math.min(...down)];
  return { x: x + left, y: y + top, width: Math.max(...across) - left, height: Math.max(...down) - top };
}
