import { useSyncExternalStore } from 'react';

import { onLanguageChange, textLanguage } from './i18n';

/** Returns the language of the texts, and renders the component again when it changes. */
export function useLanguage(): string {
  return useSyncExternalStore(onLanguageChange, textLanguage, textLanguage);
}
