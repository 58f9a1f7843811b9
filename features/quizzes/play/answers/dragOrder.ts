/** Returns where a dragged row would land. It takes a neighbor's place once it covers half of it. */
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

/** Returns the place of a row if the dragged one were dropped now. */
export function placeIn({ from, to }: { from: number; to: number }, index: number): number {
  if (index === from) return to;
  if (index > from && index <= to) return index - 1;
  return index < from && index >= to ? index + 1 : index;
}
