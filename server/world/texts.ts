export type Language = 'tr' | 'en';

export const languageOf = (locale: string): Language => (locale.startsWith('en') ? 'en' : 'tr');

// Nobody sees or types it, and it passes through JSON, HTML and lists as it is.
const mark = '\u2063';
const pair = new RegExp(`${mark}([^${mark}]*)${mark}([^${mark}]*)${mark}`, 'g');

/**
 * A text in both languages. It is used like any other, also as a part of longer ones; which of the two somebody reads
 * is settled when the answer leaves.
 */
export function localized(turkish: string, english: string): string {
  return mark + inLanguage(turkish, 'tr') + mark + inLanguage(english, 'en') + mark;
}

export function inLanguage(text: string, language: Language): string {
  return text.replace(pair, (_, turkish: string, english: string) => (language === 'tr' ? turkish : english));
}
