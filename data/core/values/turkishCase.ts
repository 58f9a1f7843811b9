// Phones without full language data turn "I" into "i" in every language, even with `toLocaleLowerCase('tr')`.
const lower: Record<string, string> = { I: 'ı', İ: 'i' };
const upper: Record<string, string> = { i: 'İ', ı: 'I' };

export function turkishToLower(text: string | null | undefined): string {
  return (text ?? '').replace(/[Iİ]/g, (letter) => lower[letter] ?? letter).toLowerCase();
}

export function turkishToUpper(text: string | null | undefined): string {
  return (text ?? '').replace(/[iı]/g, (letter) => upper[letter] ?? letter).toUpperCase();
}

/** Pasted letters may be decomposed, and names in staff lists may contain two spaces. */
const plain = (text: string) => turkishToLower(text.normalize()).replace(/i/g, 'ı').replace(/\s+/g, ' ');

/**
 * Whether a text contains the search text. I, İ, ı and i are the same letter here, because many users type without
 * dots. Phone keyboards add a space after each word that they complete.
 */
export const matchesSearch = (text: string | null | undefined, typed: string): boolean =>
  !!text && plain(text).includes(plain(typed.trim()));
