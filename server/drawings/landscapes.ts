import { SeededRandom } from '../world/SeededRandom';
import { palettes, svg } from './paint';

/** Draws a tent to put over a station: lit in the current one, with a flag in completed ones, closed in later ones. */
export function drawCamp(name: string): string {
  const [cloth, door] = { CON: ['#F97316', '#FFE08A'], FIN: ['#16A34A', '#DCFCE7'] }[name] ?? ['#94A3B8', '#475569'];
  const flag = '<path d="M400 150V84" stroke="#fff" stroke-width="7"/><path d="M403 86l56 18-56 20z" fill="#FACC15"/>';
  return svg(
    800,
    450,
    `<ellipse cx="400" cy="342" rx="170" ry="20" fill="#000" opacity=".18"/><path d="M400 150L545 340H255z" fill="${cloth}"/>` +
      `<path d="M400 205L450 340H350z" fill="${door}"/>${name === 'FIN' ? flag : ''}`,
  );
}

/** Draws a background that is pale enough for text. */
export function drawBackground(name: string): string {
  const [deep, light, warm] = new SeededRandom(`ground ${name}`).pick(palettes);
  return svg(
    720,
    400,
    `<rect width="720" height="400" fill="#fff"/><g opacity=".22"><circle cx="660" cy="30" r="190" fill="${light}"/>` +
      `<circle cx="40" cy="390" r="170" fill="${warm}"/><circle cx="600" cy="380" r="70" fill="${deep}"/></g>`,
  );
}
