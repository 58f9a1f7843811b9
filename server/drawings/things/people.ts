import { at, box, disc, ink, line, lit, paper, shaded, shape } from '../brush';
import type { Tones } from '../tones';

interface Looks {
  skin: string;
  hair: string;
  shirt: string;
  /** Long hair falls behind the shoulders. */
  isLong?: boolean;
  /** Where the right hand reaches, seen from the shoulder. */
  reach?: [x: number, y: number];
}

const crew = {
  ayse: { skin: '#F2C6A0', hair: '#4A2E1D', isLong: true },
  deniz: { skin: '#C98F62', hair: '#1E1E24' },
  ela: { skin: '#F6D3B8', hair: '#8A4B26', isLong: true },
  can: { skin: '#E0A87C', hair: '#2B1B12' },
} satisfies Record<string, Omit<Looks, 'shirt'>>;

/** Somebody from the waist up, whose lower end hides behind a table or leaves the picture. */
export function colleague(name: keyof typeof crew, shirt: string, reach?: Looks['reach']): string {
  const { skin, hair, isLong }: Omit<Looks, 'shirt'> = crew[name];
  const [x = 0, y = 0] = reach ?? [];
  const side = Math.sign(x);
  const arm = `M${side * 42}-62Q${side * 42 + x * 0.75} ${-62 + y * 0.1} ${side * 42 + x} ${-62 + y}`;
  return (
    (isLong ? shape('M-42-92c6-24-8-92 42-92s36 68 42 92c-14 16-70 16-84 0z', hair) : '') +
    shape('M-62 0v-34c0-34 24-52 62-52s62 18 62 52V0z', shirt) +
    (reach ? line(arm, skin, 17) + line(`M${side * 42}-62l${x * 0.2} 4`, shirt, 26) : '') +
    shaded((black) => shape('M20-82c28 8 42 24 42 48V0H30z', black), 0.1) +
    shape('M-13-108h26v26c-7 9-19 9-26 0z', skin) +
    shaded((black) => shape('M-13-100c8 10 18 10 26 0v8c-8 8-18 8-26 0z', black), 0.14) +
    `<ellipse cy="-132" rx="31" ry="35" fill="${skin}"/>` +
    shape('M-33-134c-5-30 10-46 33-46s38 16 33 46c-5-14-12-21-21-24-15 7-34 5-45 24z', hair) +
    disc(-11, -132, 3.4, ink) +
    disc(11, -132, 3.4, ink) +
    line('M-10-117q10 11 20 0', '#9A3412', 3.5) +
    lit(() => disc(-20, -120, 5, '#FF7657') + disc(20, -120, 5, '#FF7657'), 0.3)
  );
}

/** A face for how something was. From -1, sad, to 1. */
export const mood = (value: number, radius: number, fill: string) =>
  at(
    0,
    0,
    disc(0, 0, 50, fill) +
      lit((white) => disc(-16, -18, 22, white), 0.25) +
      disc(-17, -10, 5.5, ink) +
      disc(17, -10, 5.5, ink) +
      line(`M-21 ${17 - value * 5}Q0 ${17 + value * 22} 21 ${17 - value * 5}`, ink, 6),
    { scale: radius / 50 },
  );

/** Somebody on the left says what stands in it. */
export const bubble = (width: number, height: number, words: string) =>
  box(0, -height, width, height, paper, 22) + shape('M6-66L-26-40 6-26z', paper) + words;

/** Hides where people end. */
export const table = ({ dark }: Tones) => box(-230, -14, 460, 22, paper, 8) + shaded(() => box(-214, 8, 428, 9, dark, 4), 0.12);
