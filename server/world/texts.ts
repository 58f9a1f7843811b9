export type Language = 'tr' | 'en';

export const languageOf = (locale: string): Language => (locale.startsWith('en') ? 'en' : 'tr');

// An invisible character that nobody types, and that JSON and HTML don't escape.
const mark = '\u2063';
const pair = new RegExp(`${mark}([^${mark}]*)${mark}([^${mark}]*)${mark}`, 'g');

/**
 * Returns a text that contains both languages, and can be part of a longer one. `inLanguage` chooses one of them when
 * the response is sent.
 */
export function localized(turkish: string, english: string): string {
  return mark + inLanguage(turkish, 'tr') + mark + inLanguage(english, 'en') + mark;
}

export function inLanguage(text: string, language: Language): string {
  return text.replace(pair, (_, turkish: string, english: string) => (language === 'tr' ? turkish : english));
}
