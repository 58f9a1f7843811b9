import { useSyncExternalStore } from 'react';

import { onLanguageChange, textLanguage } from './i18n';

/** Draws the component again when the language of the texts changes. */
export function useLanguage(): string {
  return useSyncExternalStore(onLanguageChange, textLanguage, textLanguage);
}
