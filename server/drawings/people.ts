import { SeededRandom } from '../world/SeededRandom';
import { nameOf, type People } from '../world/people';
import { textOutline, textWidth } from './textOutline';
import { escaped, gradient, palettes, svg } from './paint';

export function drawFace(uid: string, people: People): string {
  const random = new SeededRandom(`face ${uid}`);
  const person = people.byUId.get(uid);
  const isWoman = person ? person.gender === 'K' : Number(uid.replace(/\D/g, '')) % 2 === 1;
  const [deep, light] = random.pick(palettes);
  const skin = random.pick(['#F6D3B8', '#EFC19D', '#D9A07A', '#B97C55', '#F9DDC8']);
  const hair = random.pick(['#2B1B12', '#4A2E1D', '#7A4A26', '#1E1E24', '#A8672F', '#5B5B66']);
  const shirt = random.pick(palettes)[0];
  const long = isWoman
    ? `<path d="M62 104c0-40 16-58 38-58s38 18 38 58c0 22 4 40 10 52H52c6-12 10-30 10-52z" fill="${hair}"/>`
    : '';
  const fringe = isWoman
    ? `<path d="M66 98c0-30 14-44 34-44s34 14 34 44c-8-16-20-24-38-26-8 12-18 20-30 26z" fill="${hair}"/>`
    : `<path d="M64 94c-4-30 12-46 36-46s40 16 36 46c-4-12-8-18-14-22-16 4-36 2-46-2-6 6-10 14-12 24z" fill="${hair}"/>`;
  const glasses =
    random.next() < 0.25
      ? '<g fill="none" stroke="#2B2B33" stroke-width="3"><circle cx="87" cy="102" r="9"/><circle cx="113" cy="102" r="9"/><path d="M96 102h8"/></g>'
      : '';
  const beard =
    !isWoman && random.next() < 0.4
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

export function drawTeam(name: string): string {
  const [deep, light, warm] = new SeededRandom(`team ${name}`).pick(palettes);
  const letters = name.slice(0, 2).toLocaleUpperCase('tr');
  return svg(
    200,
    200,
    `<defs>${gradient('g', light, deep)}</defs><rect width="200" height="200" fill="url(#g)"/><path d="M100 24l62 22v52c0 40-26 64-62 78-36-14-62-38-62-78V46z" fill="#fff" opacity=".94"/>` +
      `<path d="M100 40l48 17v41c0 31-20 50-48 61z" fill="${warm}" opacity=".5"/>` +
      `<g fill="${deep}">${textOutline(letters, 100 - textWidth(letters, 52) / 2, 118, 52)}</g>`,
  );
}
