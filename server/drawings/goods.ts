/*
 * Draws rewards, word logos and outfits as SVG text, each from nothing but a name and, for words,
 * a size. The name seeds a random generator that picks a palette, and the name or its first part
 * also selects the motif. Names without a motif of their own get a fallback, so a picture results
 * for them too. Shapes are painted in the order of the text, so later ones cover earlier ones, and
 * they take their gradients by id from the defs of the same picture.
 */
import { SeededRandom } from '../world/SeededRandom';
import { textOutline, textWidth } from './textOutline';
import { gradient, palettes, svg } from './paint';

/**
 * Shapes for a canvas of 200 by 200. Where they use url(#g), the picture around them has to define
 * that gradient.
 */
const goods: Record<string, string> = {
  phone:
    '<rect x="66" y="30" width="68" height="136" rx="12" fill="#1F2937"/><rect x="72" y="42" width="56" height="108" rx="4" fill="url(#g)"/><circle cx="100" cy="158" r="4" fill="#9CA3AF"/>',
  tablet:
    '<rect x="38" y="46" width="124" height="96" rx="10" fill="#1F2937"/><rect x="46" y="54" width="108" height="80" rx="4" fill="url(#g)"/>',
  watch:
    '<path d="M78 28h44l6 40H72zM72 132h56l-6 40H78z" fill="#374151"/><rect x="60" y="60" width="80" height="80" rx="22" fill="#1F2937"/><circle cx="100" cy="100" r="29" fill="url(#g)"/><path d="M100 82v18l12 8" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round"/>',
  headphones:
    '<path d="M44 118V98a56 56 0 01112 0v20" fill="none" stroke="#1F2937" stroke-width="12"/><rect x="34" y="106" width="30" height="50" rx="13" fill="url(#g)"/><rect x="136" y="106" width="30" height="50" rx="13" fill="url(#g)"/>',
  coffee:
    '<path d="M48 72h88v44a36 36 0 01-36 36H84a36 36 0 01-36-36z" fill="url(#g)"/><path d="M136 84h12a16 16 0 010 32h-12" fill="none" stroke="#1F2937" stroke-width="9"/><path d="M76 58c-8-12 8-16 0-28M104 58c-8-12 8-16 0-28" stroke="#9CA3AF" stroke-width="6" fill="none" stroke-linecap="round"/>',
  holiday:
    '<circle cx="136" cy="58" r="24" fill="#FBBF24"/><path d="M30 150c30-16 110-16 140 0v14H30z" fill="#FDE68A"/><path d="M96 152c2-32 0-52-8-72" stroke="#92400E" stroke-width="9" fill="none"/><path d="M88 80c-24-20-44-8-50 8 18-8 34-8 50-8zm0 0c4-28 28-34 44-22-18 2-32 10-44 22zm0 0c22-6 40 6 40 24-12-12-26-18-40-24z" fill="#15803D"/>',
  cinema:
    '<path d="M34 70h132v20a12 12 0 000 24v20H34v-20a12 12 0 000-24z" fill="url(#g)"/><path d="M128 74v56" stroke="#fff" stroke-width="4" stroke-dasharray="6 8"/><path d="M72 86l30 16-30 16z" fill="#fff"/>',
};

/**
 * Gradients of medals. Names that aren't listed here get the golden pair in drawReward.
 */
const metals: Record<string, [bright: string, dark: string]> = {
  bronze: ['#F0B07A', '#A65B1F'],
  silver: ['#F3F4F6', '#8B95A5'],
  platinum: ['#F3F4F6', '#8B95A5'],
};

const presents = ['giftCard', 'fuel', 'bonus', 'speaker', 'dinner', 'concert', 'groceries', 'films'];

/** Draws a reward: goods as they look, badges as a medal, others as a present. */
export function drawReward(name: string): string {
  // The prefix keeps this seed apart from those of a word or an outfit with the same name.
  const [deep, light, warm] = new SeededRandom(`reward ${name}`).pick(palettes);
  // The hasOwn test keeps a name such as "constructor" from finding an inherited member of the
  // object.
  const [bright, dark] = (Object.hasOwn(metals, name) && metals[name]) || ['#FFE38A', '#D99A0B'];
  const defs = `<defs>${gradient('g', light, deep)}${gradient('m', bright, dark)}</defs>`;
  const thing = Object.hasOwn(goods, name) ? goods[name] : undefined;
  if (thing) {
    return svg(200, 200, `${defs}<circle cx="100" cy="100" r="96" fill="${warm}" opacity=".35"/>${thing}`);
  }
  // Presents share one drawing and differ only in their palette. Any name that is in neither list
  // goes on to the medal below.
  if (presents.includes(name)) {
    const box = `<rect x="46" y="84" width="108" height="78" rx="6" fill="url(#g)"/><rect x="38" y="66" width="124" height="28" rx="6" fill="${deep}"/><path d="M92 66h16v96H92z" fill="${warm}"/>`;
    return svg(
      200,
      200,
      `${defs}<circle cx="100" cy="100" r="96" fill="${light}" opacity=".3"/>${box}<path d="M100 66c-14-30-46-26-40-8 4 10 24 10 40 8zm0 0c14-30 46-26 40-8-4 10-24 10-40 8z" fill="none" stroke="${warm}" stroke-width="8"/>`,
    );
  }
  // Twelve triangles, 30 degrees apart, turn around the center of the medal at 100, 82. Their tips
  // are 76 away from it and their bases about 50, so the disc with radius 58 hides the bases and
  // leaves 18 of each tip visible.
  const rays = Array.from(
    { length: 12 },
    (_, i) => `<path d="M100 6l9 26H91z" transform="rotate(${i * 30} 100 82)"/>`,
  ).join('');
  const symbol = ['cup', 'spring'].includes(name)
    ? '<path d="M80 56h40v20c0 16-8 24-20 24s-20-8-20-24zm0 6H68c0 14 4 20 14 22M120 62h12c0 14-4 20-14 22M100 100v10M86 112h28" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round"/>'
    : '<path d="M100 50l10 21 23 3-17 16 4 23-20-11-20 11 4-23-17-16 23-3z" fill="#fff"/>';
  // The ribbons and rays come first, so that the discs cover their inner ends.
  return svg(
    200,
    200,
    `${defs}<path d="M66 110l-18 78 28-14 16 22 14-70zM134 110l18 78-28-14-16 22-14-70z" fill="${deep}"/><g fill="url(#m)">${rays}</g>` +
      `<circle cx="100" cy="82" r="58" fill="url(#m)"/><circle cx="100" cy="82" r="46" fill="${deep}" opacity=".85"/>${symbol}`,
  );
}

export function drawWord(name: string, width: number, height: number): string {
  const [deep, light] = new SeededRandom(`word ${name}`).pick(palettes);
  // Turkish casing matters for the dotted letter: "istanbul" becomes "İstanbul", not "Istanbul".
  const word = name.charAt(0).toLocaleUpperCase('tr') + name.slice(1);
  // Takes the smaller of 42% of the height and the size at which the word fills the free width.
  // The word starts at 0.85 of the height, behind the triangle, and 0.1 stays free at the right.
  // At 300 by 100, 205 remain, so a word 5 wide at size 1 gets 41 instead of 42. The width has to
  // exceed 0.95 of the height, or the size isn't positive.
  const size = Math.min(height * 0.42, (width - height * 0.95) / textWidth(word, 1));
  return svg(
    width,
    height,
    `<defs>${gradient('g', deep, light)}</defs><rect width="${width}" height="${height}" rx="${height / 5}" fill="#fff"/>` +
      `<path d="M${height * 0.2} ${height * 0.8}L${height * 0.45} ${height * 0.2}L${height * 0.7} ${height * 0.8}z" fill="url(#g)"/>` +
      `<g fill="${deep}">${textOutline(word, height * 0.85, height / 2 + size * 0.36, size)}</g>`,
  );
}

/**
 * Outline of a top with two sleeves, which winter and office share. Its hem at y = 328 overlaps
 * the waist of the trousers or skirt at 310, so no gap shows.
 */
const sleeves = 'M152 138h96l52 32 26 150-40 8-24-96v96H138v-96l-24 96-40-8 26-150z';
/** Colors of trousers and skirts. */
const trouserColors = ['#334155', '#1E3A5F', '#57534E', '#7C5C3E', '#4A3B52'] as const;

/** Draws the clothes for each contest. The colors are a palette: deep, light and warm. */
const styles: Record<string, (colors: readonly string[], random: SeededRandom) => string> = {
  winter([deep, light, warm], random) {
    // Each row is a plain stripe or a zigzag. The zigzag has 14 teeth of 20 each, which makes 280,
    // the length of the stripe. Both are wider than the body, so the clip path below has to trim
    // them to the sweater.
    const rows = [196, 232, 268].map((y) =>
      random.next() < 0.5
        ? `<path d="M60 ${y}h280" stroke="${warm}" stroke-width="12"/>`
        : `<path d="M60 ${y}${'l10-10 10 10'.repeat(14)}" fill="none" stroke="${light}" stroke-width="6"/>`,
    );
    const scarf = `<path d="M150 130c14 26 86 26 100 0l12 22c-18 34-106 34-124 0z" fill="${warm}"/><path d="M222 158l22 104h-32l-14-96z" fill="${warm}"/><path d="M214 262v12M224 262v12M234 262v12" stroke="${warm}" stroke-width="5"/>`;
    const hat = `<g transform="translate(322 96) rotate(12)"><path d="M-36 18a36 36 0 0172 0z" fill="${deep}"/><rect x="-42" y="12" width="84" height="18" rx="9" fill="${light}"/><circle cy="-24" r="11" fill="${warm}"/></g>`;
    // The three rows have already taken their random numbers, and the scarf and hat take the next
    // two. Another order would change the outfits of existing names.
    return (
      `<clipPath id="c"><path d="${sleeves}"/></clipPath><path d="${sleeves}" fill="${deep}"/><g clip-path="url(#c)">${rows.join('')}</g>` +
      (random.next() < 0.7 ? scarf : `<path d="M164 124h72l6 26h-84z" fill="${light}"/>`) +
      (random.next() < 0.6 ? hat : '')
    );
  },
  // Takes nothing from the random generator, so autumn outfits differ only in their palette and in
  // what is worn below. The leaf keeps its colors in every palette.
  autumn: ([deep, light, warm]) =>
    `<path d="M150 138h100v270H150z" fill="${light}"/><path d="M152 138h28l8 284h-62l10-180-20 86-42-8 28-150zM248 138h-28l-8 284h62l-10-180 20 86 42-8-28-150z" fill="${deep}"/>` +
    `<g fill="${warm}"><circle cx="178" cy="230" r="6"/><circle cx="180" cy="280" r="6"/><circle cx="182" cy="330" r="6"/></g>` +
    `<path d="M250 210c-26-6-28-34 20-44 4 32-4 46-20 44zm0 0l-8 14" fill="#EA580C" stroke="#9A3412" stroke-width="3" stroke-linecap="round"/>`,
  // Skips the light color of the palette. The tie appears in about 60% of the names, and the
  // lapels are drawn after it.
  office: ([deep, , warm], random) =>
    `<path d="${sleeves}" fill="${deep}"/><path d="M168 136h64l-32 116z" fill="#fff"/>` +
    (random.next() < 0.6
      ? `<path d="M192 142h16l-4 14 10 62-14 22-14-22 10-62z" fill="${warm}" stroke="${deep}" stroke-width="2"/>`
      : '') +
    `<path d="M168 136l-16 60 48 58M232 136l16 60-48 58" fill="none" stroke="#fff" stroke-opacity=".35" stroke-width="5"/><circle cx="200" cy="284" r="6" fill="${warm}"/><path d="M228 214h26" stroke="#fff" stroke-width="7"/>`,
};

/** Draws an outfit on a hanger. The name, such as "winter-3", selects its style and its random colors. */
export function drawOutfit(name: string): string {
  const random = new SeededRandom(`outfit ${name}`);
  // "winter-3" gives "winter". The number only takes part in the seed, so it varies the colors and
  // details within a style.
  const style = name.split('-')[0] ?? '';
  const colors = random.pick(palettes);
  const [, light, warm] = colors;
  const below = random.pick(trouserColors);
  // The first path has two legs, the second is a skirt. Both start at the same waist, so any top
  // fits either.
  const bottom =
    random.next() < 0.5
      ? `<path d="M138 310h124l18 190h-58l-22-130-22 130h-58z" fill="${below}"/>`
      : `<path d="M138 310h124l46 150H92z" fill="${below}"/>`;
  // An unknown style is drawn as office, but its seed still contains the full name.
  const draw = (Object.hasOwn(styles, style) && styles[style]) || styles.office;
  // The hanger is painted over the lower part and under the top, so only its hook and the
  // uncovered edges remain visible.
  return svg(
    400,
    560,
    `<defs>${gradient('g', light, warm)}</defs><rect width="400" height="560" fill="url(#g)" opacity=".45"/>${bottom}` +
      `<path d="M200 96c0-22 24-18 20-34s-34-10-30 6M200 96L96 156h208z" fill="none" stroke="#4B5563" stroke-width="7" stroke-linejoin="round"/>${draw?.(colors, random) ?? ''}`,
  );
}
