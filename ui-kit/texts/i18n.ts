import { createInstance } from 'i18next';

import { themeConst } from '../theme/themeConst';
import type { TextTable } from './TextTable';
import { areas, type TextKey } from './texts';

const languages = ['tr', 'en'];

function textsIn(language: string): Record<string, string> {
  const column = languages.indexOf(language);
  const found: Record<string, string> = {};
  for (const table of areas as readonly TextTable[]) {
    for (const key in table) {
      const text = table[key]?.[column];
      if (typeof text === 'string') found[key] = text;
    }
  }
  return found;
}

const engine = createInstance();

void engine.init({
  resources: {},
  fallbackLng: false,
  keySeparator: false,
  nsSeparator: false,
  initAsync: false,
  showSupportNotice: false,
  parseMissingKeyHandler: (key: string) => {
    console.warn(`No text for "${key}" in "${engine.language}"`);
    return key;
  },
});

/** Switches every text at once; a region part ("tr-TR") stays in the theme's language code only. */
export function changeLanguage(code: string): void {
  themeConst.LangCode = code;
  const language = code.split('-')[0] ?? '';
  if (!engine.hasResourceBundle(language, 'translation')) {
    engine.addResourceBundle(language, 'translation', textsIn(language));
  }
  void engine.changeLanguage(language);
}

/** The language of the texts. The theme's own code can differ: it also steers dates and numbers. */
export function textLanguage(): string {
  // Whatever reads the first text, be it a default of the kit, finds the tenant's language.
  if (!engine.language) changeLanguage(themeConst.LangCode);
  return engine.language;
}

export function onLanguageChange(listener: () => void): () => void {
  engine.on('languageChanged', listener);
  return () => engine.off('languageChanged', listener);
}

/** For keys that are made at run time; `t` is for those written in the code. */
export function textOf(key: string): string {
  textLanguage();
  // Without this, "{{" or "$t(" in a text or in an unknown key would be taken for a slot.
  return engine.t(key, { skipInterpolation: true });
}

export function t(key: TextKey): string {
  return textOf(key);
}

export const i18n = { t, changeLanguage };
