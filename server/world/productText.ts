import { localized, type Language } from './texts';

// Invisible, like the one in texts.ts.
const mark = '\u2064';
const marked = new RegExp(`${mark}([^${mark}]*)${mark}`, 'g');
const around = (text: string) => mark + text + mark;

/**
 * Returns a text about products, written for a tenant that sells phones. For tenants with other products, `tenantProducts` has
 * the words to replace. Don't use this for the user's own phone, or for a phone as a prize.
 */
export const productText = (turkish: string, english = turkish): string => localized(around(turkish), around(english));

type Words = readonly [phones: string, others: string][];
interface Products extends Record<Language, Words> {
  /** Names of pictures and icons. */
  images: Words;
}

/** By tenant id. The new words must fit the endings of the old ones, because only the beginning is replaced. */
const tenantProducts: Partial<Record<number, Products>> = {
  // Velmora
  470: {
    images: [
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
    images: [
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

/** Inserts the tenant's products into a response. Call it after `inLanguage`. */
export function localizeProducts(text: string, language: Language, tenantId = 0): string {
  const trade = tenantProducts[tenantId];
  const words = trade ? [...trade.images, ...trade[language]] : [];
  const tell = (told: string, [phones, others]: Words[number]) =>
    told.replace(new RegExp(`(?<!\\p{L})${phones}`, 'giu'), ([first = '']) =>
      first === first.toLowerCase() ? others : others.charAt(0).toLocaleUpperCase(language) + others.slice(1),
    );
  return text.replace(marked, (_, told: string) => words.reduce(tell, told));
}
