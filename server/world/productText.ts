import { localized, type Language } from './texts';

// As invisible as what holds the two languages.
const mark = '\u2064';
const marked = new RegExp(`${mark}([^${mark}]*)${mark}`, 'g');
const around = (text: string) => mark + text + mark;

/**
 * A text about what a firm sells, written for shops that sell phones. Firms with other goods tell it with theirs: see
 * `trades`. So it never names a phone that somebody calls with, or wins.
 */
export const productText = (turkish: string, english = turkish): string => localized(around(turkish), around(english));

type Words = readonly [phones: string, others: string][];
interface Trade extends Record<Language, Words> {
  /** Names of pictures and icons. */
  signs: Words;
}

/** By the tenant's id. The words take any ending that those in their place have. */
const trades: Partial<Record<number, Trade>> = {
  // Velmora
  470: {
    signs: [
      ['phone.svg', 'coat.svg'],
      ['tablet.svg', 'shirt.svg'],
      ['accessories.svg', 'scarves.svg'],
      ['mobile alt', 'user tie'],
      ['tablet alt', 'tshirt'],
      ['headphones', 'hat cowboy'],
    ],
    tr: [
      ['cihaz', 'giyim'],
      ['telefon', 'mont'],
      ['tablet', 'gömlek'],
      ['kılıf', 'şal'],
    ],
    en: [
      ['device', 'clothing'],
      ['phone', 'coat'],
      ['tablet', 'shirt'],
      ['cases', 'scarves'],
      ['case', 'scarf'],
    ],
  },
  // Solvar
  105: {
    signs: [
      ['phone.svg', 'station.svg'],
      ['tablet.svg', 'panel.svg'],
      ['accessories.svg', 'bulbs.svg'],
      ['mobile alt', 'charging station'],
      ['tablet alt', 'solar panel'],
      ['headphones', 'plug'],
    ],
    tr: [
      ['telefon', 'istasyon'],
      ['tablet', 'panel'],
      ['kılıf', 'anahtar'],
    ],
    en: [
      ['phone', 'charger'],
      ['tablet', 'panel'],
      ['cases', 'switches'],
      ['case', 'switch'],
    ],
  },
};

/** Puts the goods of a firm into what leaves it, once that is in one language. */
export function localizeProducts(text: string, language: Language, tenantId = 0): string {
  const trade = trades[tenantId];
  const words = trade ? [...trade.signs, ...trade[language]] : [];
  const tell = (told: string, [phones, others]: Words[number]) =>
    told.replace(new RegExp(`(?<!\\p{L})${phones}`, 'giu'), ([first = '']) =>
      first === first.toLowerCase() ? others : others.charAt(0).toLocaleUpperCase(language) + others.slice(1),
    );
  return text.replace(marked, (_, told: string) => words.reduce(tell, told));
}
