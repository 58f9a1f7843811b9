import { Chance } from '../world/chance';
import { lettering } from './lettering';
import { gradient, type Palette, palettes, svg } from './paint';
import { type SubjectName, subjects } from './subjects';

interface Place {
  x: number;
  y: number;
  scale: number;
}

/** A ground of soft circles and confetti with something in front. */
function draw(width: number, height: number, palette: Palette, { x, y, scale }: Place, subject: SubjectName, more = '') {
  const chance = new Chance(`ground ${subject} ${width}`);
  const [deep, light] = palette;
  const room = 175 * scale;
  const confetti = Array.from({ length: 26 }, () => {
    const left = chance.between(20, width - 20);
    const top = chance.between(20, height - 20);
    const size = chance.between(4, 9) * Math.max(1, scale);
    const shape = chance.pick([
      `<circle r="${size}" fill="#fff"/>`,
      `<circle r="${size}" fill="none" stroke="#fff" stroke-width="4"/>`,
      `<path d="M${-size} 0h${2 * size}M0 ${-size}v${2 * size}" stroke="#fff" stroke-width="5" stroke-linecap="round"/>`,
    ]);
    const isHidden = Math.hypot(left - x, top - y) < room || (more && left > x);
    return isHidden ? '' : `<g transform="translate(${left} ${top})" opacity=".45">${shape}</g>`;
  }).join('');
  return svg(
    width,
    height,
    `<defs>${gradient('g', light, deep)}</defs><rect width="${width}" height="${height}" fill="url(#g)"/>` +
      `<g fill="#fff" opacity=".13"><circle cx="${width}" cy="0" r="${width * 0.32}"/><circle cx="0" cy="${height}" r="${width * 0.24}"/></g>` +
      `<circle cx="${x}" cy="${y}" r="${room}" fill="#fff" opacity=".2"/>${confetti}` +
      `<g transform="translate(${x} ${y}) scale(${scale})">${subjects[subject](palette)}</g>${more}`,
  );
}

const nameOf = (name: string): SubjectName => (Object.hasOwn(subjects, name) ? (name as SubjectName) : 'shop');
const paletteOf = (name: string): Palette =>
  palettes[Object.keys(subjects).indexOf(nameOf(name)) % palettes.length] ?? palettes[0];

/** For cards, which show only the middle: three times as wide as high. Neighbours by number differ. */
export function drawWide(names: readonly SubjectName[], id: number): string {
  const palette = palettes[(id * 3) % palettes.length] ?? palettes[0];
  const name = names[id % names.length] ?? 'bulb';
  return draw(800, 450, palette, { x: 400, y: 225, scale: 0.76 }, name);
}

export function drawPage(name: string): string {
  return draw(800, 480, paletteOf(name), { x: 400, y: 240, scale: 1.2 }, nameOf(name));
}

export function drawSquare(name: string): string {
  return draw(600, 600, paletteOf(name), { x: 300, y: 300, scale: 1.45 }, nameOf(name));
}

/** Fills a phone's screen; words may lie over its upper and lower ends. */
export function drawUpright(name: string): string {
  return draw(720, 1560, paletteOf(name), { x: 360, y: 740, scale: 1.75 }, nameOf(name));
}

/** A banner with its words after the subject: "team_Stronger_together". Its upper and lower ends may be cut off. */
export function drawMotto(motto: string): string {
  const [name = '', ...words] = motto.split('_');
  const lines = words.map((line, i) => lettering(line, 400, 200 + i * 62, 50)).join('');
  const text = `<g fill="#fff">${lines}</g>`;
  return draw(900, 420, paletteOf(name), { x: 205, y: 210, scale: 0.8 }, nameOf(name), text);
}
