interface Point {
  x: number;
  y: number;
}

/** Returns an SVG path for a natural cubic spline through all points. */
export function curveThrough(points: readonly Point[]): string {
  const [first] = points;
  if (!first) return '';
  const xs = controls(points.map(({ x }) => x));
  const ys = controls(points.map(({ y }) => y));
  const parts = points.slice(1).map(({ x, y }, i) => {
    const numbers = [xs.first[i], ys.first[i], xs.second[i], ys.second[i], x, y];
    return `C${numbers.map((number) => Math.round((number ?? 0) * 100) / 100).join(' ')}`;
  });
  return `M${first.x} ${first.y}${parts.join('')}`;
}

/** Returns the two Bézier control points between each pair of values. */
function controls(values: readonly number[]): { first: number[]; second: number[] } {
  const count = values.length - 1;
  if (count === 1) return { first: values.slice(0, 1), second: values.slice(1) };
  const at = (list: readonly number[], i: number) => list[i] ?? 0;
  // Neighboring segments need the same slope and curvature where they meet: a tridiagonal system of equations.
  const below = values.map((_, i) => (i === 0 ? 0 : i === count - 1 ? 2 : 1));
  const middle = values.map((_, i): number => (i === 0 ? 2 : i === count - 1 ? 7 : 4));
  const right = values.map((value, i) => {
    const next = at(values, i + 1);
    if (i === 0) return value + 2 * next;
    return i === count - 1 ? 8 * value + next : 4 * value + 2 * next;
  });
  for (let i = 1; i < count; i++) {
    const share = at(below, i) / at(middle, i - 1);
    middle[i] = at(middle, i) - share;
    right[i] = at(right, i) - share * at(right, i - 1);
  }
  const first: number[] = [];
  for (let i = count - 1; i >= 0; i--) {
    first[i] = (at(right, i) - (i === count - 1 ? 0 : at(first, i + 1))) / at(middle, i);
  }
  const second = first.map((_, i) =>
    i === count - 1 ? (at(values, count) + at(first, i)) / 2 : 2 * at(values, i + 1) - at(first, i + 1),
  );
  return { first, second };
}
