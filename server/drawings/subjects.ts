import type { Palette } from './paint';

/** Things to be put on any ground: each is some 300 wide and high, around the middle. */
type Subject = (palette: Palette) => string;

const ink = '#334155';
const paper = '#FFFFFF';

const shadow = (y: number, width: number) => `<ellipse cy="${y}" rx="${width}" ry="11" fill="#000" opacity=".16"/>`;
const at = (x: number, y: number, content: string, more = '') => `<g transform="translate(${x} ${y})${more}">${content}</g>`;
const check = (colour: string) =>
  `<path d="M-9 0l6 7 12-14" fill="none" stroke="${colour}" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>`;
const bar = (x: number, y: number, width: number, colour = '#CBD5E1') =>
  `<rect x="${x}" y="${y}" width="${width}" height="12" rx="6" fill="${colour}"/>`;

function pencil([, , warm]: Palette): string {
  return `<rect x="-13" y="-78" width="26" height="18" rx="5" fill="#F472B6"/><path d="M-13-62h26v9h-26z" fill="#CBD5E1"/><path d="M-13-53h26V48h-26z" fill="${warm}"/><path d="M-4-53h8V48h-8z" fill="#fff" opacity=".4"/><path d="M-13 48h26L0 84z" fill="#FDE6C8"/><path d="M-5 71H5L0 84z" fill="${ink}"/>`;
}

const bulb: Subject = ([, , warm]) => {
  const rays = Array.from(
    { length: 9 },
    (_, i) => `<path d="M0-140v24" transform="rotate(${i * 36 - 144} 0 -30) translate(0 -6)"/>`,
  ).join('');
  return (
    `<g stroke="${warm}" stroke-width="9" stroke-linecap="round">${rays}</g><circle cy="-30" r="104" fill="${warm}" opacity=".3"/>` +
    `<path d="M0-110a80 80 0 0150 142c-13 11-18 21-18 36h-64c0-15-5-25-18-36A80 80 0 010-110z" fill="${warm}"/>` +
    `<path d="M-52-34a52 52 0 0134-46" fill="none" stroke="#fff" stroke-width="11" stroke-linecap="round"/>` +
    `<path d="M-14 68V20l-14-24 14 8L0-8l14 12 14-8-14 24v48" fill="none" stroke="${paper}" stroke-width="6" stroke-linejoin="round"/>` +
    `<rect x="-34" y="70" width="68" height="16" rx="8" fill="${ink}"/><rect x="-29" y="90" width="58" height="14" rx="7" fill="#64748B"/><path d="M-18 108h36l-9 15H-9z" fill="${ink}"/>`
  );
};

/** Questions, and something to answer them with. */
const cards: Subject = (palette) => {
  const [deep, light] = palette;
  const card = `<rect x="-68" y="-94" width="136" height="188" rx="18"`;
  const question = `<path d="M-24-34a25 25 0 1135 23c-9 5-11 10-11 19" fill="none" stroke="${deep}" stroke-width="14" stroke-linecap="round"/><circle cy="32" r="9" fill="${deep}"/>`;
  return (
    at(-62, 4, `${card} fill="${light}"/>${card} fill="#fff" opacity=".35"/>`, ' rotate(-14)') +
    at(-6, 0, `${card} fill="${paper}"/>${at(0, -14, question)}${bar(-38, 54, 76)}`, ' rotate(-3)') +
    at(96, 14, pencil(palette), ' rotate(24)')
  );
};

/** What is learnt, and a cap for whoever knows it. */
const books: Subject = ([deep, light, warm]) => {
  const book = (x: number, y: number, width: number, colour: string) =>
    `<rect x="${x}" y="${y}" width="${width}" height="36" rx="8" fill="${colour}"/><path d="M${x + 16} ${y + 8}h${width - 16}v20H${x + 16}z" fill="#fff" opacity=".85"/><path d="M${x + 16} ${y + 18}h${width - 16}" stroke="#CBD5E1" stroke-width="3"/>`;
  return (
    shadow(126, 130) +
    book(-110, 86, 214, deep) +
    book(-92, 48, 190, warm) +
    book(-104, 10, 184, light) +
    `<path d="M-46-34v34c22 18 70 18 92 0v-34z" fill="${ink}"/><path d="M0-96L116-48 0 0-116-48z" fill="#1E293B"/><path d="M0-48L88-32V18" fill="none" stroke="${warm}" stroke-width="6"/><circle cx="88" cy="24" r="10" fill="${warm}"/>`
  );
};

/** Questions without a right answer. */
const survey: Subject = (palette) => {
  const [deep, light] = palette;
  const row = (y: number, isChosen: boolean) =>
    `<circle cx="-48" cy="${y}" r="15" fill="${isChosen ? deep : '#E2E8F0'}"/>${isChosen ? at(-48, y, check('#fff')) : ''}${bar(-22, y - 6, isChosen ? 82 : 64)}`;
  return (
    `<rect x="-92" y="-116" width="184" height="240" rx="20" fill="${deep}"/><rect x="-78" y="-98" width="156" height="208" rx="10" fill="${paper}"/>` +
    `<rect x="-36" y="-132" width="72" height="34" rx="12" fill="${ink}"/><circle cy="-118" r="7" fill="${light}"/>` +
    row(-52, true) +
    row(0, false) +
    row(52, true) +
    at(104, 34, pencil(palette), ' rotate(18)')
  );
};

const faces: Subject = ([deep, light, warm]) => {
  const face = (x: number, radius: number, colour: string, mouth: string) =>
    at(
      x,
      0,
      `<circle r="${radius}" fill="${colour}"/><g fill="${ink}"><circle cx="${-radius * 0.34}" cy="${-radius * 0.2}" r="${radius * 0.11}"/><circle cx="${radius * 0.34}" cy="${-radius * 0.2}" r="${radius * 0.11}"/></g><path d="${mouth}" transform="scale(${radius / 50})" fill="none" stroke="${ink}" stroke-width="6" stroke-linecap="round"/>`,
    );
  return (
    `<path d="M-150-84h300a26 26 0 0126 26V58a26 26 0 01-26 26H34L0 122l-34-38h-116a26 26 0 01-26-26V-58a26 26 0 0126-26z" fill="${paper}"/>` +
    face(-112, 42, light, 'M-18 22q18-16 36 0') +
    face(0, 42, '#E2E8F0', 'M-18 18h36') +
    `<circle cx="112" r="58" fill="${deep}" opacity=".18"/>` +
    face(112, 50, warm, 'M-20 10q20 24 40 0')
  );
};

const shop: Subject = ([deep, light, warm]) => {
  const stripes = Array.from({ length: 6 }, (_, i) => {
    const x = -126 + i * 42;
    return `<path d="M${x}-62h42v40a21 21 0 01-42 0z" fill="${i % 2 ? paper : deep}"/>`;
  }).join('');
  return (
    shadow(124, 150) +
    `<path d="M-112-64h224v186h-224z" fill="#FFF7ED"/><rect x="-92" y="-112" width="184" height="44" rx="12" fill="${ink}"/><path d="M-58-90H58" stroke="${warm}" stroke-width="10" stroke-linecap="round"/>` +
    `<path d="M-88 14H30v82H-88z" fill="${light}"/><path d="M-88 96L-20 14h34L-54 96z" fill="#fff" opacity=".45"/><rect x="-70" y="56" width="26" height="40" rx="5" fill="${ink}"/><circle cx="-14" cy="78" r="18" fill="${warm}"/>` +
    `<path d="M46 14h50v108H46z" fill="${deep}"/><path d="M54 22h34v50H54z" fill="${light}"/><circle cx="56" cy="86" r="4" fill="${warm}"/>` +
    stripes +
    at(-132, 98, `<path d="M-13 0h26l-5 26H-8z" fill="#9A3412"/><circle cy="-14" r="20" fill="#16A34A"/>`) +
    at(132, 98, `<path d="M-13 0h26l-5 26H-8z" fill="#9A3412"/><circle cy="-14" r="20" fill="#16A34A"/>`)
  );
};

const team: Subject = ([deep, light, warm]) => {
  const person = (x: number, y: number, skin: string, hair: string, shirt: string, isLong: boolean) =>
    at(
      x,
      y,
      (isLong ? `<path d="M-42 34c4-22-6-82 42-82s38 60 42 82z" fill="${hair}"/>` : '') +
        `<path d="M-66 122c0-50 22-76 66-76s66 26 66 76z" fill="${shirt}"/><path d="M-14 26h28v26c-8 10-20 10-28 0z" fill="${skin}"/><ellipse rx="32" ry="37" fill="${skin}"/>` +
        `<path d="M-34-4c-4-32 12-44 34-44s38 12 34 44c-6-14-14-20-24-22-16 6-34 4-44 22z" fill="${hair}"/><path d="M-12 14q12 12 24 0" fill="none" stroke="#9A3412" stroke-width="4" stroke-linecap="round"/><circle cx="-12" r="3.5" fill="${ink}"/><circle cx="12" r="3.5" fill="${ink}"/>`,
    );
  return (
    person(-92, 0, '#EFC19D', '#4A2E1D', light, true) +
    person(92, 0, '#B97C55', '#1E1E24', deep, false) +
    person(0, -14, '#F6D3B8', '#7A4A26', warm, false) +
    `<rect x="-176" y="108" width="352" height="24" rx="12" fill="${paper}"/>`
  );
};

const leaf =
  '<path d="M2-2c-34-6-38-46 28-60 6 44-6 62-28 60zm0 0C4-20 12-34 22-44" fill="#16A34A" stroke="#DCFCE7" stroke-width="4" stroke-linecap="round"/>';
const star = '<path d="M0-62l11 23 25 3-18 17 5 25L0-6l-23 12 5-25-18-17 25-3z" fill="#fff"/>';

const cup = (sign: string): Subject => ([deep]) =>
  `${shadow(126, 76)}<path d="M-58-70h-34c0 44 14 62 44 66M58-70h34c0 44-14 62-44 66" fill="none" stroke="#D99A0B" stroke-width="13" stroke-linecap="round"/>` +
  `<path d="M-62-88H62v44C62 12 36 34 0 34s-62-22-62-78z" fill="#FBBF24"/><path d="M-44-76h20v44c0 24 6 38 14 48-24-8-34-24-34-52z" fill="#fff" opacity=".5"/>` +
  `<path d="M-11 32h22v42h-22z" fill="#D99A0B"/><rect x="-52" y="72" width="104" height="50" rx="10" fill="${deep}"/><rect x="-28" y="88" width="56" height="16" rx="8" fill="#FDE68A"/>${sign}`;

const products: Subject = ([deep, light, warm]) =>
  `${shadow(126, 150)}<rect x="-36" y="-124" width="84" height="160" rx="16" fill="${ink}"/><rect x="-28" y="-110" width="68" height="130" rx="6" fill="${light}"/><path d="M-28 20l68-90V14a6 6 0 01-6 6z" fill="${deep}" opacity=".5"/><circle cx="6" cy="28" r="4" fill="#94A3B8"/>` +
  `<path d="M-134 10V-8a32 32 0 0164 0v18" fill="none" stroke="${ink}" stroke-width="10"/><rect x="-144" y="0" width="22" height="36" rx="10" fill="${warm}"/><rect x="-82" y="0" width="22" height="36" rx="10" fill="${warm}"/>` +
  `<rect x="72" y="-30" width="70" height="66" rx="8" fill="${warm}"/><path d="M100-30h14v66h-14z" fill="${deep}"/>` +
  `<rect x="-160" y="36" width="320" height="18" rx="9" fill="#FFF7ED"/><path d="M-132 54v68M132 54v68" stroke="#FFF7ED" stroke-width="14" stroke-linecap="round"/>`;

const donation: Subject = () =>
  `<path d="M0 112C-70 62-132 14-132-44a62 62 0 01132-38 62 62 0 01132 38C132 14 70 62 0 112z" fill="${paper}"/>` +
  `<path d="M0-70c28 38 46 60 46 86a46 46 0 01-92 0c0-26 18-48 46-86z" fill="#E11D48"/><path d="M-24 18a24 24 0 0016 24" fill="none" stroke="#fff" stroke-width="8" stroke-linecap="round" opacity=".8"/>`;

const summit: Subject = ([deep, , warm]) =>
  `<path d="M-176 120L-60-34-8 34 44-78 176 120z" fill="${deep}"/><path d="M44-78L6 4l26-14 22 18 28-14 19 14z" fill="#fff"/><path d="M-60-34l-34 46 26-8 20 12 18-10z" fill="#fff" opacity=".9"/>` +
  `<path d="M44-78v-62" stroke="#fff" stroke-width="7" stroke-linecap="round"/><path d="M47-138l54 18-54 20z" fill="${warm}"/><path d="M-70 118c40-26 96-22 92-58s-40-30-8-70" fill="none" stroke="#fff" stroke-width="8" stroke-dasharray="2 18" stroke-linecap="round"/>`;

const compass: Subject = ([deep, light, warm]) =>
  `<circle r="118" fill="${paper}"/><circle r="96" fill="${light}" opacity=".45"/><circle r="118" fill="none" stroke="${deep}" stroke-width="14"/><g stroke="${deep}" stroke-width="8" stroke-linecap="round"><path d="M0-92v14M0 92V78M-92 0h14M92 0H78"/></g>` +
  `<g transform="rotate(38)"><path d="M0-74L20 0h-40z" fill="#E11D48"/><path d="M0 74L20 0h-40z" fill="${ink}"/></g><circle r="10" fill="${warm}"/>`;

const signpost: Subject = ([deep, light, warm]) =>
  `${shadow(126, 70)}<path d="M-8-124H8v248H-8z" fill="#92400E"/><path d="M-104-100H70l30 26-30 26h-174z" fill="${paper}"/><path d="M104-32H-70l-30 26 30 26h174z" fill="${warm}"/><path d="M-80 36H60l26 24-26 24H-80z" fill="${light}"/>` +
  `<g stroke="${deep}" stroke-width="10" stroke-linecap="round"><path d="M-76-74H36M-46-6h120M-56 60h80"/></g>`;

export const subjects = {
  bulb,
  cards,
  books,
  survey,
  faces,
  shop,
  team,
  greenAward: cup(leaf),
  award: cup(star),
  products,
  donation,
  summit,
  compass,
  signpost,
} satisfies Record<string, Subject>;

export type SubjectName = keyof typeof subjects;
