import { readFileSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { tenantById } from './tenants';
import { Chance } from './world/chance';
import { nameOf, type People } from './world/people';
import { inLanguage } from './world/texts';

/** Pictures that people sent in, by short id. */
export const uploads = new Map<string, { type: string; bytes: Uint8Array }>();

/** Draws what the firm's records point at. The same name always gives the same picture. */
const drawings: Record<string, (name: string, people: People) => string> = {
  people: drawFace,
  teams: (name, people) => drawTeam(inLanguage(people.teams.find((team) => team.uid === name)?.name ?? name, 'tr')),
  missions: drawScene,
  messages: drawScene,
  stories: drawScene,
  // What is sent for a video where a picture of some size is asked for.
  videos: drawScene,
  forms: drawScene,
  rewards: drawReward,
  brands: (name) => drawWord(name, 320, 120),
  tenants: (name) => drawWord(tenantById(Number(name)).name, 320, 160),
  apps: (name) => drawWord(tenantById(Math.floor(Number(name) / 10)).name, 320, 160),
  leagues: drawReward,
  outfits: drawOutfit,
  grounds: drawGround,
  camps: drawCamp,
};

/** Every video of the firm, a few seconds long. */
const film = readFileSync(new URL('film.mp4', import.meta.url));

export function sendPicture(path: string, response: ServerResponse, people: People, hasSize = false): void {
  const [, kind = '', folder = '', file = ''] = path.split('/').map(decodeName);
  const cached = {
    'Cache-Control': 'public, max-age=3600',
    'X-Content-Type-Options': 'nosniff',
    'Access-Control-Allow-Origin': '*',
  };
  const upload = kind === 'uploads' ? uploads.get(folder) : undefined;
  if (upload) {
    response.writeHead(200, { ...cached, 'Content-Type': upload.type }).end(upload.bytes);
    return;
  }
  const isVideo = kind === 'pictures' && folder === 'videos' && file.endsWith('.mp4');
  if (isVideo && !hasSize) {
    response.writeHead(200, { ...cached, 'Content-Type': 'video/mp4', 'Content-Length': film.length }).end(film);
    return;
  }
  const draw = kind === 'pictures' && Object.hasOwn(drawings, folder) ? drawings[folder] : undefined;
  if (!draw || !(isVideo || file.endsWith('.svg'))) {
    response.writeHead(404, { 'Content-Type': 'text/plain' }).end('No such picture.\n');
    return;
  }
  response
    .writeHead(200, { ...cached, 'Content-Type': 'image/svg+xml; charset=utf-8' })
    .end(draw(file.slice(0, -4), people));
}

function decodeName(part: string): string {
  try {
    return decodeURIComponent(part);
  } catch {
    return part;
  }
}

const palettes = [
  ['#2456C9', '#6FA8FF', '#FFD166'],
  ['#7A3EB1', '#D6A4FF', '#FFB4A2'],
  ['#0B7A5B', '#7ED9B6', '#FFE08A'],
  ['#C2410C', '#FDBA74', '#FEF3C7'],
  ['#9D174D', '#F9A8D4', '#FDE68A'],
  ['#155E75', '#67E8F9', '#FCD34D'],
  ['#3F3D9E', '#A5B4FC', '#FBCFE8'],
  ['#4D7C0F', '#BEF264', '#FEF9C3'],
] as const;

function svg(width: number, height: number, content: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;
}

function gradient(id: string, from: string, to: string): string {
  return `<linearGradient id="${id}" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;
}

function escaped(text: string): string {
  return text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);
}

function drawFace(uid: string, people: People): string {
  const chance = new Chance(`face ${uid}`);
  const person = people.byUId.get(uid);
  const isWoman = person ? person.gender === 'K' : chance.next() < 0.5;
  const [deep, light] = chance.pick(palettes);
  const skin = chance.pick(['#F6D3B8', '#EFC19D', '#D9A07A', '#B97C55', '#F9DDC8']);
  const hair = chance.pick(['#2B1B12', '#4A2E1D', '#7A4A26', '#1E1E24', '#A8672F', '#5B5B66']);
  const shirt = chance.pick(palettes)[0];
  const long = isWoman
    ? `<path d="M62 104c0-40 16-58 38-58s38 18 38 58c0 22 4 40 10 52H52c6-12 10-30 10-52z" fill="${hair}"/>`
    : '';
  const fringe = isWoman
    ? `<path d="M66 98c0-30 14-44 34-44s34 14 34 44c-8-16-20-24-38-26-8 12-18 20-30 26z" fill="${hair}"/>`
    : `<path d="M64 94c-4-30 12-46 36-46s40 16 36 46c-4-12-8-18-14-22-16 4-36 2-46-2-6 6-10 14-12 24z" fill="${hair}"/>`;
  const glasses =
    chance.next() < 0.25
      ? '<g fill="none" stroke="#2B2B33" stroke-width="3"><circle cx="87" cy="102" r="9"/><circle cx="113" cy="102" r="9"/><path d="M96 102h8"/></g>'
      : '';
  const beard =
    !isWoman && chance.next() < 0.4
      ? `<path d="M72 108c2 26 14 38 28 38s26-12 28-38c-6 14-16 14-28 14s-22 0-28-14z" fill="${hair}"/>`
      : '';
  return svg(
    200,
    200,
    `<title>${escaped(person ? nameOf(person) : uid)}</title><defs>${gradient('g', light, deep)}</defs><rect width="200" height="200" fill="url(#g)"/>${long}` +
      `<path d="M30 200c4-34 32-48 70-48s66 14 70 48z" fill="${shirt}"/><path d="M86 134h28v22c-6 8-22 8-28 0z" fill="${skin}"/>` +
      `<ellipse cx="100" cy="102" rx="33" ry="39" fill="${skin}"/>${beard}${fringe}` +
      `<circle cx="87" cy="102" r="3.4" fill="#2B2B33"/><circle cx="113" cy="102" r="3.4" fill="#2B2B33"/>` +
      `<path d="M88 121c6 7 18 7 24 0" fill="none" stroke="#8C3B2E" stroke-width="3" stroke-linecap="round"/>${glasses}`,
  );
}

function drawTeam(name: string): string {
  const [deep, light, warm] = new Chance(`team ${name}`).pick(palettes);
  const letters = escaped(name.slice(0, 2).toLocaleUpperCase('tr'));
  return svg(
    200,
    200,
    `<defs>${gradient('g', light, deep)}</defs><rect width="200" height="200" fill="url(#g)"/><path d="M100 24l62 22v52c0 40-26 64-62 78-36-14-62-38-62-78V46z" fill="#fff" opacity=".94"/>` +
      `<path d="M100 40l48 17v41c0 31-20 50-48 61z" fill="${warm}" opacity=".5"/>` +
      `<text x="100" y="118" font-family="system-ui,sans-serif" font-size="52" font-weight="700" text-anchor="middle" fill="${deep}">${letters}</text>`,
  );
}

/** Hills, a path to a flag, sun and clouds. Cards show only the middle, three times as wide as high. */
function drawScene(name: string): string {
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
function drawCamp(name: string): string {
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
function drawGround(name: string): string {
  const [deep, light, warm] = new Chance(`ground ${name}`).pick(palettes);
  return svg(
    720,
    400,
    `<rect width="720" height="400" fill="#fff"/><g opacity=".22"><circle cx="660" cy="30" r="190" fill="${light}"/>` +
      `<circle cx="40" cy="390" r="170" fill="${warm}"/><circle cx="600" cy="380" r="70" fill="${deep}"/></g>`,
  );
}

const goods: Record<string, string> = {
  phone:
    '<rect x="66" y="30" width="68" height="136" rx="12" fill="#1F2937"/><rect x="72" y="42" width="56" height="108" rx="4" fill="url(#g)"/><circle cx="100" cy="158" r="4" fill="#9CA3AF"/>',
  tablet:
    '<rect x="38" y="46" width="124" height="96" rx="10" fill="#1F2937"/><rect x="46" y="54" width="108" height="80" rx="4" fill="url(#g)"/>',
  watch: '<path d="M78 28h44l6 40H72zM72 132h56l-6 40H78z" fill="#374151"/><rect x="60" y="60" width="80" height="80" rx="22" fill="#1F2937"/><circle cx="100" cy="100" r="29" fill="url(#g)"/><path d="M100 82v18l12 8" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round"/>',
  headphones:
    '<path d="M44 118V98a56 56 0 01112 0v20" fill="none" stroke="#1F2937" stroke-width="12"/><rect x="34" y="106" width="30" height="50" rx="13" fill="url(#g)"/><rect x="136" y="106" width="30" height="50" rx="13" fill="url(#g)"/>',
  coffee:
    '<path d="M48 72h88v44a36 36 0 01-36 36H84a36 36 0 01-36-36z" fill="url(#g)"/><path d="M136 84h12a16 16 0 010 32h-12" fill="none" stroke="#1F2937" stroke-width="9"/><path d="M76 58c-8-12 8-16 0-28M104 58c-8-12 8-16 0-28" stroke="#9CA3AF" stroke-width="6" fill="none" stroke-linecap="round"/>',
  holiday:
    '<circle cx="136" cy="58" r="24" fill="#FBBF24"/><path d="M30 150c30-16 110-16 140 0v14H30z" fill="#FDE68A"/><path d="M96 152c2-32 0-52-8-72" stroke="#92400E" stroke-width="9" fill="none"/><path d="M88 80c-24-20-44-8-50 8 18-8 34-8 50-8zm0 0c4-28 28-34 44-22-18 2-32 10-44 22zm0 0c22-6 40 6 40 24-12-12-26-18-40-24z" fill="#15803D"/>',
  cinema:
    '<path d="M34 70h132v20a12 12 0 000 24v20H34v-20a12 12 0 000-24z" fill="url(#g)"/><path d="M128 74v56" stroke="#fff" stroke-width="4" stroke-dasharray="6 8"/><path d="M72 86l30 16-30 16z" fill="#fff"/>',
};

const metals: Record<string, [bright: string, dark: string]> = {
  bronze: ['#F0B07A', '#A65B1F'],
  silver: ['#F3F4F6', '#8B95A5'],
  platinum: ['#F3F4F6', '#8B95A5'],
};

const presents = ['giftCard', 'fuel', 'bonus', 'speaker', 'dinner', 'concert', 'groceries', 'films'];

/** Goods as themselves, badges as a medal, the rest as a present. */
function drawReward(name: string): string {
  const [deep, light, warm] = new Chance(`reward ${name}`).pick(palettes);
  const [bright, dark] = (Object.hasOwn(metals, name) && metals[name]) || ['#FFE38A', '#D99A0B'];
  const defs = `<defs>${gradient('g', light, deep)}${gradient('m', bright, dark)}</defs>`;
  const thing = Object.hasOwn(goods, name) ? goods[name] : undefined;
  if (thing)
    return svg(200, 200, `${defs}<circle cx="100" cy="100" r="96" fill="${warm}" opacity=".35"/>${thing}`);
  if (presents.includes(name)) {
    const box = `<rect x="46" y="84" width="108" height="78" rx="6" fill="url(#g)"/><rect x="38" y="66" width="124" height="28" rx="6" fill="${deep}"/><path d="M92 66h16v96H92z" fill="${warm}"/>`;
    return svg(
      200,
      200,
      `${defs}<circle cx="100" cy="100" r="96" fill="${light}" opacity=".3"/>${box}<path d="M100 66c-14-30-46-26-40-8 4 10 24 10 40 8zm0 0c14-30 46-26 40-8-4 10-24 10-40 8z" fill="none" stroke="${warm}" stroke-width="8"/>`,
    );
  }
  const rays = Array.from(
    { length: 12 },
    (_, i) => `<path d="M100 6l9 26H91z" transform="rotate(${i * 30} 100 82)"/>`,
  ).join('');
  const symbol = ['cup', 'spring'].includes(name)
    ? '<path d="M80 56h40v20c0 16-8 24-20 24s-20-8-20-24zm0 6H68c0 14 4 20 14 22M120 62h12c0 14-4 20-14 22M100 100v10M86 112h28" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round"/>'
    : '<path d="M100 50l10 21 23 3-17 16 4 23-20-11-20 11 4-23-17-16 23-3z" fill="#fff"/>';
  return svg(
    200,
    200,
    `${defs}<path d="M66 110l-18 78 28-14 16 22 14-70zM134 110l18 78-28-14-16 22-14-70z" fill="${deep}"/><g fill="url(#m)">${rays}</g>` +
      `<circle cx="100" cy="82" r="58" fill="url(#m)"/><circle cx="100" cy="82" r="46" fill="${deep}" opacity=".85"/>${symbol}`,
  );
}

function drawWord(name: string, width: number, height: number): string {
  const [deep, light] = new Chance(`word ${name}`).pick(palettes);
  const word = escaped(name.charAt(0).toLocaleUpperCase('tr') + name.slice(1));
  const size = Math.min(height * 0.42, ((width - height * 0.95) * 1.55) / Math.max(4, name.length));
  return svg(
    width,
    height,
    `<defs>${gradient('g', deep, light)}</defs><rect width="${width}" height="${height}" rx="${height / 5}" fill="#fff"/>` +
      `<path d="M${height * 0.2} ${height * 0.8}L${height * 0.45} ${height * 0.2}L${height * 0.7} ${height * 0.8}z" fill="url(#g)"/>` +
      `<text x="${height * 0.85}" y="${height / 2 + size * 0.36}" font-family="system-ui,sans-serif" font-weight="800" font-size="${size}" fill="${deep}">${word}</text>`,
  );
}

/** A shirt on a hanger with trousers or a skirt, for the contests. */
function drawOutfit(name: string): string {
  const chance = new Chance(`outfit ${name}`);
  const [deep, light, warm] = chance.pick(palettes);
  const [below] = chance.pick(palettes);
  const bottom =
    chance.next() < 0.5
      ? `<path d="M130 300h140l18 190h-62l-26-130-26 130h-62z" fill="${below}"/>`
      : `<path d="M134 300h132l44 150H90z" fill="${below}"/>`;
  return svg(
    400,
    560,
    `<defs>${gradient('g', light, warm)}${gradient('t', light, deep)}</defs><rect width="400" height="560" fill="url(#g)" opacity=".55"/>` +
      `<path d="M200 96c0-22 24-18 20-34s-34-10-30 6M200 96L96 156h208z" fill="none" stroke="#4B5563" stroke-width="7" stroke-linejoin="round"/>` +
      `<path d="M150 138h100l74 44-26 62-34-14v84H136v-84l-34 14-26-62z" fill="url(#t)"/><path d="M168 138c6 26 58 26 64 0" fill="#fff" opacity=".7"/>${bottom}`,
  );
}
