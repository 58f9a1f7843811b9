import { plainNumber } from '#/data/core';
import { textLanguage } from './i18n';

/** Formats a number inside a sentence: "7,5" in Turkish, "7.5" in English. */
export function decimalText(value: number): string {
  const text = plainNumber(value);
  return textLanguage() === 'tr' ? text.replace('.', ',') : text;
}
