import { createEmitter } from '#/platform/createEmitter';
import { themeConst } from '../theme/themeConst';
import type { TextTable } from './TextTable';
import { startTables, type TextKey } from './texts';

const languages = ['tr', 'en'];
const tables: TextTable[] = [...startTables];

function textsIn(language: string): ReadonlyMap<string, string> {
  const column = languages.indexOf(language);
  const found = new Map<string, string>();
  for (const table of tables) {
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

/** Changes the language of all texts and dates. A region, as in "tr-TR", has no effect. */
export function changeLanguage(code: string): void {
  themeConst.LangCode = code;
  const language = code.split('-')[0] ?? '';
  if (language !== current.language) current = { language, texts: textsIn(language) };
  // Screen readers choose a voice by this attribute, and browsers decide whether to offer a translation.
  globalThis.document?.documentElement.setAttribute('lang', language);
  changed.emit();
}

/** Adds tables that were loaded later. */
export function addTexts(more: readonly TextTable[]): void {
  tables.push(...more);
  if (current.language) current = { ...current, texts: textsIn(current.language) };
  // In development, tables load again after a change. At the start, no component has used them yet.
  if (__DEV__) changed.emit();
}

/** Returns another object after each change of the texts. */
export const currentTexts = (): object => current;

/** Returns the language of the texts. Dates follow `themeConst.LangCode`, which may differ. */
export function textLanguage(): string {
  // Before the first text, nothing has set the language: use the tenant's.
  if (!current.language) changeLanguage(themeConst.LangCode);
  return current.language;
}

/** Like `t`, for keys that are put together at run time. */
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
