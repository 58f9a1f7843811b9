import { useSyncExternalStore } from 'react';

import { currentTexts, onLanguageChange, textLanguage } from './i18n';

/** Returns the language of the texts, and renders the component again when they change. */
export function useLanguage(): string {
  const language = textLanguage();
  useSyncExternalStore(onLanguageChange, currentTexts, currentTexts);
  return language;
}
