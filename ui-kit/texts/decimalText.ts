import { plainNumber } from '#/data/core';
import { textLanguage } from './i18n';

/** "7,5" in Turkish, "7.5" in English: a number among words. */
export function decimalText(value: number): string {
  const text = plainNumber(value);
  return textLanguage() === 'tr' ? text.replace('.', ',') : text;
}
