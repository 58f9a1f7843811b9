/** Basic shapes of all pictures. Light comes from the upper left, and nothing has an outline. */

export const ink = '#1F2937';
export const slate = '#64748B';
export const mist = '#CBD5E1';
export const paper = '#FFFFFF';
export const cream = '#FFF3DC';
export const sun = '#FFC94D';
export const coral = '#FF7657';
export const leafGreen = '#2E9E6B';
export const wood = '#B7794A';

/** Farther than any frame reaches. */
export const far = 2400;

export const disc = (x: number, y: number, radius: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`;

export const oval = (x: number, y: number, halfWidth: number, halfHeight: number, fill: string) =>
  `<ellipse cx="${x}" cy="${y}" rx="${halfWidth}" ry="${halfHeight}" fill="${fill}"/>`;

/**
 * Here x and y are the upper left corner, while disc and oval take their center.
 */
export const box = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;

export const shape = (d: string, fill: string) => `<path d="${d}" fill="${fill}"/>`;

/**
 * The text in "more" lands directly behind the last attribute, so it has to begin with a space.
 */
export const line = (d: string, color: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${more}/>`;

/**
 * The opacity applies to the group as a whole, so overlapping shapes inside it don't add up to
 * darker spots.
 */
export const faint = (opacity: number, content: string) => `<g opacity="${opacity}">${content}</g>`;

interface Turned {
  turn?: number;
  scale?: number;
}

/**
 * SVG applies the list from right to left: the content is scaled, then turned, then moved, so x
 * and y stay in the units of the surrounding picture. A turn or scale of 0 counts as not given.
 */
export const at = (x: number, y: number, content: string, { turn, scale }: Turned = {}) =>
  `<g transform="translate(${x} ${y})${turn ? ` rotate(${turn})` : ''}${scale ? ` scale(${scale})` : ''}">${content}</g>`;

export const lit = (content: string, strength = 0.28) => faint(strength, content);
export const shaded = (content: string, strength = 0.14) => faint(strength, content);

/** Draws the shadow of a thing that stands at `x`. */
export const shadow = (x: number, halfWidth: number) =>
  faint(0.2, oval(x + halfWidth * 0.14, 2, halfWidth * 1.12, Math.min(12, 5 + halfWidth * 0.07), ink));

export const times = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');

/**
 * Ten points alternate between the full radius and 48% of it, 36 degrees apart, starting at the
 * top. For a radius of 10 around 0, the first is "0.0 -10.0" and the second "2.8 -3.9". The stroke
 * in the same color rounds the tips and makes the star slightly larger than its radius.
 */
export function star(x: number, y: number, radius: number, fill: string): string {
  const points = Array.from({ length: 10 }, (_, i) => {
    const reach = i % 2 ? radius * 0.48 : radius;
    const angle = (i * Math.PI) / 5 - Math.PI / 2;
    return `${(x + reach * Math.cos(angle)).toFixed(1)} ${(y + reach * Math.sin(angle)).toFixed(1)}`;
  });
  return `<path d="M${points.join('L')}z" fill="${fill}" stroke="${fill}" stroke-width="${radius * 0.16}" stroke-linejoin="round"/>`;
}
