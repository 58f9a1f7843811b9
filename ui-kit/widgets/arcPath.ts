/** Degrees run clockwise and start at the top. */
export function pointOnCircle(center: number, radius: number, degrees: number): { x: number; y: number } {
  const angle = (degrees * Math.PI) / 180;
  return { x: center + radius * Math.sin(angle), y: center - radius * Math.cos(angle) };
}

/** Returns the SVG path of an arc. It has two halves, since a single arc can't be a whole circle. */
export function arcPath(center: number, radius: number, start: number, sweep: number): string {
  const half = sweep / 2;
  const [from, middle, to] = [start, start + half, start + sweep].map((degrees) => {
    const { x, y } = pointOnCircle(center, radius, degrees);
    return `${x.toFixed(3)} ${y.toFixed(3)}`;
  });
  return `M${from}A${radius} ${radius} 0 0 1 ${middle}A${radius} ${radius} 0 0 1 ${to}`;
}
