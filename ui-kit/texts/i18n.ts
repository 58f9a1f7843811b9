import { createEmitter } from '#/platform/createEmitter';
import { themeConst } from '../theme/themeConst';
import type { TextTable } from './TextTable';
import { startAreas, type TextKey } from './texts';

const languages = ['tr', 'en'];
/** By area and key: Turkish first, then English. */
const areas: TextTable[] = [...startAreas];

function textsIn(language: string): ReadonlyMap<string, string> {
  const column = languages.indexOf(language);
  const found = new Map<string, string>();
  for (const table of areas) {
    for (const key in table) {
      const text = table[key]?.[column];
      if (typeof text === 'string') found.set(key, text);
    }
  }
  return found;
}

let current: { language: string; texts: ReadonlyMap<string, string> } = { language: '', texts: new Map() };
const changed = createEmitter();
export const onLanguageChange = changed.listen;

/** Switches every text at once; a region part ("tr-TR") stays in the theme's language code only. */
export function changeLanguage(code: string): void {
  themeConst.LangCode = code;
  const language = code.split('-')[0] ?? '';
  if (language !== current.language) current = { language, texts: textsIn(language) };
  // Screen readers choose their voice by it, and browsers whether to offer a translation.
  globalThis.document?.documentElement.setAttribute('lang', language);
  changed.emit();
}

/** Further areas, once they have been loaded. */
export function addTexts(more: readonly TextTable[]): void {
  areas.push(...more);
  if (current.language) current = { ...current, texts: textsIn(current.language) };
}

/** The language of the texts. The theme's own code can differ: it also steers dates and numbers. */
export function textLanguage(): string {
  // Whatever reads the first text, be it a default of the kit, finds the tenant's language.
  if (!current.language) changeLanguage(themeConst.LangCode);
  return current.language;
}

/** For keys that are made at run time; `t` is for those written in the code. */
export function textOf(key: string): string {
  const language = textLanguage();
  const text = current.texts.get(key);
  if (text === undefined) console.warn(`No text for "${key}" in "${language}"`);
  return text ?? key;
}

export function t(key: TextKey): string {
  return textOf(key);
}

export const i18n = { t, changeLanguage };
