// Phones without full language data lower "I" to "i" whatever the language asked for.
const lower: Record<string, string> = { I: 'ı', İ: 'i' };
const upper: Record<string, string> = { i: 'İ', ı: 'I' };

export function turkishToLower(text: string | null | undefined): string {
  return (text ?? '').replace(/[Iİ]/g, (letter) => lower[letter] ?? letter).toLowerCase();
}

export function turkishToUpper(text: string | null | undefined): string {
  return (text ?? '').replace(/[iı]/g, (letter) => upper[letter] ?? letter).toUpperCase();
}

/** Pasted letters may come apart from their marks, and lists of staff have names with two blanks. */
const plain = (text: string) => turkishToLower(text.normalize()).replace(/i/g, 'ı').replace(/\s+/g, ' ');

/**
 * Whether a text holds what somebody has typed. I, İ, ı and i count as one letter, because many type without dots.
 * Keyboards of phones leave a blank behind each word that they complete.
 */
export const matchesSearch = (text: string | null | undefined, typed: string): boolean =>
  !!text && plain(text).includes(plain(typed.trim()));
