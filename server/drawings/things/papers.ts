/*
 * Draws paper things as SVG markup: cards, a survey, a calendar, a certificate and stamp cards,
 * with a pencil and a stamp to go with them. Small helpers drawn around their own origin, `tick`
 * here and `mood` from the people, are moved onto boxes and rows by `at`. How much is filled in is
 * fixed inside the drawings, except for the calendar, where the caller passes a count.
 */
import { at, box, coral, disc, ink, line, lit, mist, paper, shaded, shape, slate, sun, times } from '../brush';
import type { Tones } from '../tones';
import { mood } from './people';

/** Questions on cards, with a stack of others behind. */
export function questionCards({ light, mid, deep }: Tones): string {
  // The middle of the lower edge is at 0, 0, and the cards get slightly different positions and
  // turns, which fans them out. The paper card with the question mark is last and on top.
  const card = (fill: string) => box(-64, -176, 128, 176, fill, 18);
  return (
    at(-12, 0, card(mid), { turn: -13 }) +
    at(-6, 0, card(light), { turn: -5 }) +
    at(
      4,
      0,
      card(paper) +
        line('M-26-116a27 27 0 1138 24c-9 5-12 11-12 22', deep, 17) +
        disc(0, -40, 11, deep) +
        disc(-46, -158, 5, coral) +
        disc(46, -18, 5, coral),
      { turn: 4 },
    )
  );
}

/**
 * The tip is at 0, 0 and the pencil points down, so a caller positions the point and not the
 * middle.
 */
export const pencil = (fill = sun) =>
  box(-11, -160, 22, 16, '#F9A8D4', 5) +
  box(-11, -148, 22, 9, mist) +
  box(-11, -139, 22, 105, fill) +
  lit(box(-11, -139, 7, 105, paper), 0.45) +
  shape('M-11-34h22L0 0z', '#FDE6C8') +
  shape('M-4-13h8L0 0z', ink);

/**
 * Drawn around 0, 0 so that it lands in the middle of whatever box or disc has its centre at the
 * same position.
 */
const tick = (color: string) => line('M-8 0l6 7 11-13', color, 6);

/** A survey: a row of faces, and rows to tick. */
export function clipboard({ deep, dark, mid }: Tones): string {
  // `y` is the middle of the row. The box is 24 wide and starts at -54, which puts its centre, and
  // the tick, at x -42. A chosen row also gets a longer bar.
  const row = (y: number, isChosen: boolean) =>
    box(-54, y - 12, 24, 24, isChosen ? mid : '#E2E8F0', 7) +
    (isChosen ? at(-42, y, tick(paper)) : '') +
    box(-18, y - 5, isChosen ? 70 : 52, 10, mist, 5);
  const face = (x: number, value: number, fill: string) => at(x, -144, mood(value, 19, fill));
  // The clip comes late because it has to overlap both the board and the sheet.
  return (
    box(-80, -204, 160, 204, deep, 18) +
    box(-68, -188, 136, 176, paper, 8) +
    face(-44, -1, coral) +
    face(0, 0, mist) +
    face(44, 1, sun) +
    row(-98, true) +
    row(-66, false) +
    row(-34, true) +
    box(-34, -218, 68, 30, dark, 12) +
    disc(0, -206, 5, mid)
  );
}

/**
 * `done` counts days from the start: with 9, the first row of five and four days of the second are
 * ticked. 0 ticks none, and from 15 on the whole sheet is ticked.
 */
export function calendar({ deep, mid, pale }: Tones, done: number): string {
  const day = (i: number) => {
    // Five days to a row: day 8 is column 3 in row 1, so x is -90 + 135 = 45 and y is -108 + 42 =
    // -66.
    const [x, y] = [-90 + (i % 5) * 45, -108 + Math.floor(i / 5) * 42];
    return i < done ? disc(x, y, 17, mid) + at(x, y, tick(paper)) : disc(x, y, 17, pale);
  };
  return (
    box(-124, -190, 248, 190, paper, 20) +
    shape('M-124-146v-24a20 20 0 0120-20h208a20 20 0 0120 20v24z', coral) +
    times(15, day) +
    times(4, (i) => line(`M${-78 + i * 52}-200v22`, deep, 9))
  );
}

/**
 * The frame is a plain `rect` because it needs an outline without a fill; it lies 12 inside the
 * sheet on every side. The ribbon precedes the seal, which covers its upper end.
 */
export const certificate = ({ deep, mid }: Tones) =>
  box(-120, -160, 240, 160, paper, 10) +
  `<rect x="-108" y="-148" width="216" height="136" rx="5" fill="none" stroke="${mid}" stroke-width="4"/>` +
  line('M-50-120H50', deep, 11) +
  line('M-74-92H74M-62-72H62', mist, 7) +
  shape('M34-34l-10 48 18-8 10 16 12-54z', coral) +
  disc(46, -40, 26, sun) +
  disc(46, -40, 16, paper) +
  line('M39-40l5 6 10-12', deep, 5);

export const stampCard = ({ deep, mid, pale }: Tones) =>
  box(-130, -150, 260, 150, paper, 16) +
  shape('M-130-112v-22a16 16 0 0116-16h228a16 16 0 0116 16v22z', deep) +
  line('M-108-131h70', paper, 8) +
  times(5, (i) => {
    // Five fields 48 apart are centred on the card, from -96 to 96. The first three are stamped.
    const x = -96 + i * 48;
    return disc(x, -60, 20, i < 3 ? mid : pale) + (i < 3 ? at(x, -60, tick(paper)) : '');
  }) +
  line('M-108-20h120', mist, 6);

/**
 * The lower edge is at y -12, not 0, which matters when placing the stamp on something.
 */
export const rubberStamp = ({ dark }: Tones) =>
  disc(0, -100, 24, coral) +
  shape('M-11-88h22l6 44h-34z', coral) +
  lit(disc(-8, -108, 8, paper), 0.4) +
  box(-36, -46, 72, 24, dark, 8) +
  box(-32, -22, 64, 10, slate, 4) +
  shaded(box(12, -46, 24, 24, ink, 8));
