/** Where a dragged row would land: it takes a neighbour's place once it covers half of it. */
export function placeAfter(heights: readonly number[], from: number, way: number): number {
  const step = Math.sign(way);
  let left = Math.abs(way);
  let to = from;
  for (let next = from + step; step && next >= 0 && next < heights.length; next += step) {
    const height = heights[next] ?? 0;
    if (left < height / 2) break;
    left -= height;
    to = next;
  }
  return to;
}

export function moved<T>(rows: readonly T[], from: number, to: number): T[] {
  const others = rows.filter((_row, index) => index !== from);
  return [...others.slice(0, to), ...rows.slice(from, from + 1), ...others.slice(to)];
}

/** How far a row makes room for the dragged one. */
export function shiftOf(index: number, { from, to, height }: { from: number; to: number; height: number }): number {
  if (index > from && index <= to) return -height;
  if (index < from && index >= to) return height;
  return 0;
}
