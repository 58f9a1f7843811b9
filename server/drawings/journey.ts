/*
 * Draws the map of a journey: stations that stack into one continuous road, and a tall card for
 * each chapter. Both take their colors and things from the same table of lands, selected by the
 * chapter number in the name. Stations scatter their things with a generator seeded by the name,
 * while a card has fixed positions. The roads end in the middle of the edges and at matching
 * relative widths, which has to stay so for the pictures to join.
 */
import { SeededRandom } from '../world/SeededRandom';
import { gradient, svg } from './paint';

/** The landscape of each chapter. */
const lands = [
  {
    ground: '#8FCB6B',
    shade: '#79B957',
    sky: ['#BDE7FF', '#EAF8FF'],
    far: '#6DB58A',
    things: ['tree', 'bush', 'flowers', 'house'],
  },
  {
    ground: '#3F8F5B',
    shade: '#347A4D',
    sky: ['#9ED8C6', '#E5F7EC'],
    far: '#2C6B4A',
    things: ['fir', 'fir', 'bush', 'mushrooms'],
  },
  {
    ground: '#B9C6D6',
    shade: '#A5B4C7',
    sky: ['#8FB8EE', '#E6F0FF'],
    far: '#6F86A6',
    things: ['rock', 'fir', 'snow', 'rock'],
  },
] as const;
/**
 * Derived from the table, so a new thing in a land doesn't compile until it has a drawing below.
 */
type Thing = (typeof lands)[number]['things'][number];

/**
 * Each drawing has its origin near the foot, so that scaling makes a thing grow from the ground
 * where it stands.
 */
const drawings: Record<Thing, string> = {
  tree: '<path d="M-8-34H8V6H-8z" fill="#92400E"/><circle cy="-66" r="44" fill="#3F9B4F"/><circle cx="-14" cy="-78" r="20" fill="#fff" opacity=".16"/>',
  bush: '<path d="M-46 6a26 26 0 0114-46 34 34 0 0162 0A26 26 0 0146 6z" fill="#2F8F52"/>',
  flowers:
    '<g fill="#F472B6"><circle cx="-24" cy="-6" r="8"/><circle cx="6" cy="-22" r="8"/><circle cx="28" r="8"/></g><g fill="#FDE68A"><circle cx="-24" cy="-6" r="3"/><circle cx="6" cy="-22" r="3"/><circle cx="28" r="3"/></g>',
  house:
    '<path d="M-46-50h92V6h-92z" fill="#FFF7ED"/><path d="M-60-46L0-98l60 52z" fill="#C2410C"/><path d="M-12-26h24V6h-24z" fill="#92400E"/><path d="M-36-34h16v16h-16zM20-34h16v16H20z" fill="#7DD3FC"/>',
  fir: '<path d="M-7-20H7V6H-7z" fill="#7C4A21"/><path d="M0-130l34 54H-34zM0-98l42 54H-42zM0-62l50 50H-50z" fill="#1F6B45"/>',
  mushrooms:
    '<path d="M-22-18h14V4h-14zM12-10h10V4H12z" fill="#FFF7ED"/><path d="M-40-16a25 22 0 0150 0zM2-8a15 13 0 0130 0z" fill="#E11D48"/>',
  rock: '<path d="M-58 6l16-52 34-22 42 24 24 50z" fill="#7C8CA3"/><path d="M-42-46l34-22 10 30-22 18z" fill="#fff" opacity=".35"/>',
  snow: '<ellipse rx="74" ry="20" fill="#fff" opacity=".8"/>',
};

/**
 * The lands repeat: chapter 4 uses the one at index 1. A negative number or NaN finds no entry and
 * gets the first land.
 */
const landOf = (chapter: number) => lands[chapter % lands.length] ?? lands[0];
/**
 * Three strokes on the same path: a shadow that is 8 wider on each side, the sand, and the dashed
 * center line.
 */
const road = (d: string, width: number) =>
  `<path d="${d}" fill="none" stroke="#000" stroke-opacity=".12" stroke-width="${width + 16}"/><path d="${d}" fill="none" stroke="#F3E3BF" stroke-width="${width}"/>` +
  `<path d="${d}" fill="none" stroke="#fff" stroke-width="7" stroke-dasharray="24 22" stroke-linecap="round"/>`;

/**
 * Draws one station of a chapter's map. The road crosses the lower and the upper edge in the middle, even if the app
 * crops both, so that stacked pictures join. The app puts its markers on the road.
 */
export function drawStation(name: string): string {
  // "1-2" is station 2 of chapter 1. A missing station counts as 0.
  const [chapter = 0, station = 0] = name.split('-').map(Number);
  const { ground, shade, things } = landOf(chapter);
  const random = new SeededRandom(`station ${name}`);
  // Keep the things away from the cropped edges. In the forest, the app crops the pictures to 2:1.
  const [first, step] = chapter === 1 ? [285, 98] : [190, 155];
  // Four rows with a thing on each side. Their feet are at 285, 383, 481 and 579 in chapter 1,
  // within the 100 to 600 that a 2:1 crop leaves, and otherwise at 190, 345, 500 and 655. Upper
  // rows are painted first, so nearer things overlap farther ones.
  const grown = [0, 1, 2, 3].flatMap((row) =>
    [1, -1].map((side) => {
      // The right side spans 750 to 930 and the left side 70 to 250, which leaves the winding road
      // in the middle free.
      const x = 500 + side * random.between(250, 430);
      // The right side is two entries ahead, so that a row doesn't repeat the same index on both
      // sides. In row 0 of station 0, the first land has a tree at the left and flowers at the
      // right. The next station shifts both by one.
      const thing = things[(row + station + (side > 0 ? 2 : 0)) % things.length] ?? 'bush';
      return `<g transform="translate(${x} ${first + row * step}) scale(${1 + random.next() * 0.35})">${drawings[thing]}</g>`;
    }),
  );
  // The road runs from y = 710 to -10, beyond both edges, and is vertical at x = 500 there, so no
  // rounded or slanted end shows where two stations meet.
  return svg(
    1000,
    700,
    `<rect width="1000" height="700" fill="${ground}"/><g fill="${shade}"><ellipse cx="150" cy="${random.between(150, 550)}" rx="210" ry="80"/><ellipse cx="860" cy="${random.between(150, 550)}" rx="190" ry="70"/></g>` +
      road('M500 710V600C500 545 550 545 550 480S500 410 500 350 452 265 452 200 500 150 500 100V-10', 92) +
      grown.join(''),
  );
}

/** Draws a chapter's card. Cropped to its middle, it is also the end of the map, and continues its road. */
export function drawChapter(name: string): string {
  const { ground, shade, sky, far, things } = landOf(Number(name));
  const thing = (which: number, x: number, y: number, scale: number) =>
    `<g transform="translate(${x} ${y}) scale(${scale})">${drawings[things[which] ?? 'bush']}</g>`;
  // The road leaves the lower edge centered at x = 360 and 66 wide. That is 9.2% of 720, the same
  // share as 92 of 1000 in a station, so the two join when shown at equal width. The hills are
  // painted from far to near, and the things come last.
  return svg(
    720,
    1280,
    `<defs>${gradient('g', sky[0], sky[1])}</defs><rect width="720" height="1280" fill="url(#g)"/><circle cx="560" cy="250" r="64" fill="#FFE08A"/><circle cx="560" cy="250" r="110" fill="#FFE08A" opacity=".3"/>` +
      `<g fill="#fff" opacity=".85"><ellipse cx="180" cy="230" rx="90" ry="26"/><circle cx="150" cy="210" r="34"/><circle cx="200" cy="200" r="42"/><ellipse cx="340" cy="310" rx="70" ry="20"/><circle cx="350" cy="294" r="30"/></g>` +
      `<path d="M-60 660L170 430l120 120 110-170 380 290z" fill="${far}"/><path d="M400 380l-44 68 34-14 30 22 34-35z" fill="#fff" opacity=".9"/>` +
      `<path d="M0 620c200-60 520-60 720 0v660H0z" fill="${shade}"/><path d="M0 740c240-70 480-40 720-10v550H0z" fill="${ground}"/>` +
      `<path d="M327 1290V840c0-70 102-104 60-154l-36-42h30l38 42c58 72-22 94-26 154v450z" fill="#F3E3BF" stroke="#000" stroke-opacity=".12" stroke-width="7"/><path d="M360 1290V846" stroke="#fff" stroke-width="5" stroke-dasharray="17 16" stroke-linecap="round"/>` +
      thing(0, 130, 770, 1.3) +
      thing(1, 600, 790, 1.4) +
      thing(3, 560, 690, 0.7) +
      thing(0, 190, 690, 0.7) +
      thing(2, 130, 980, 1.7) +
      thing(3, 590, 1010, 1.6),
  );
}
