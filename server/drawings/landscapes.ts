import { Chance } from '../world/chance';
import { gradient, palettes, svg } from './paint';

/** Hills, a path to a flag, sun and clouds. Cards show only the middle, three times as wide as high. */
export function drawScene(name: string): string {
  const chance = new Chance(`scene ${name}`);
  const [deep, light, warm] = chance.pick(palettes);
  const hill = (y: number, height: number, colour: string, opacity: number) => {
    const top = chance.between(height / 2, height) * chance.pick([1, -1]);
    return `<path d="M0 450V${y}Q200 ${y - top} 400 ${y}T800 ${y}V450z" fill="${colour}" opacity="${opacity}"/>`;
  };
  const sun = { x: chance.between(90, 340), y: chance.between(145, 180) };
  const flag = { x: chance.between(420, 640), y: chance.between(170, 215) };
  const clouds = Array.from({ length: 3 }, () => {
    const x = chance.between(sun.x + 100, 720);
    const y = chance.between(130, 180);
    return `<g fill="#fff" opacity=".75"><ellipse cx="${x}" cy="${y}" rx="46" ry="15"/><circle cx="${x - 14}" cy="${y - 9}" r="17"/><circle cx="${x + 12}" cy="${y - 12}" r="21"/></g>`;
  }).join('');
  return svg(
    800,
    450,
    `<defs>${gradient('g', light, deep)}<radialGradient id="s"><stop stop-color="${warm}"/><stop offset="1" stop-color="${warm}" stop-opacity="0"/></radialGradient></defs>` +
      `<rect width="800" height="450" fill="url(#g)"/><circle cx="${sun.x}" cy="${sun.y}" r="120" fill="url(#s)"/><circle cx="${sun.x}" cy="${sun.y}" r="42" fill="${warm}"/>${clouds}` +
      hill(300, 90, deep, 0.35) +
      hill(340, 70, deep, 0.55) +
      hill(390, 50, deep, 0.9) +
      `<path d="M60 450C220 400 ${flag.x - 180} 380 ${flag.x} ${flag.y + 140}" fill="none" stroke="#fff" stroke-width="10" stroke-dasharray="4 26" stroke-linecap="round" opacity=".9"/>` +
      `<path d="M${flag.x} ${flag.y + 140}V${flag.y}" stroke="#fff" stroke-width="8" stroke-linecap="round"/><path d="M${flag.x + 4} ${flag.y + 2}l78 24-78 28z" fill="${warm}"/>`,
  );
}

/** A tent to be laid over a landscape: lit for whoever is there, closed before, with a flag afterwards. */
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

/** Pale enough to write on. */
export function drawGround(name: string): string {
  const [deep, light, warm] = new Chance(`ground ${name}`).pick(palettes);
  return svg(
    720,
    400,
    `<rect width="720" height="400" fill="#fff"/><g opacity=".22"><circle cx="660" cy="30" r="190" fill="${light}"/>` +
      `<circle cx="40" cy="390" r="170" fill="${warm}"/><circle cx="600" cy="380" r="70" fill="${deep}"/></g>`,
  );
}
