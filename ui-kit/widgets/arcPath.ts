/** Degrees run clockwise and start at the top. */
export function pointOnCircle(centre: number, radius: number, degrees: number): { x: number; y: number } {
  const angle = (degrees * Math.PI) / 180;
  return { x: centre + radius * Math.sin(angle), y: centre - radius * Math.cos(angle) };
}

/** Returns the SVG path of an arc. It has two halves, since a single arc can't be a whole circle. */
export function arcPath(centre: number, radius: number, start: number, sweep: number): string {
  const half = sweep / 2;
  const [from, middle, to] = [start, start + half, start + sweep].map((degrees) => {
    const { x, y } = pointOnCircle(centre, radius, degrees);
    return `${x.toFixed(3)} ${y.toFixed(3)}`;
  });
  return `M${from}A${radius} ${radius} 0 0 1 ${middle}A${radius} ${radius} 0 0 1 ${to}`;
}
