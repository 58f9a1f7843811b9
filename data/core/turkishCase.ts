// Phones without full language data lower "I" to "i" whatever the language asked for.
const lower: Record<string, string> = { I: 'ı', İ: 'i' };
const upper: Record<string, string> = { i: 'İ', ı: 'I' };

export function turkishToLower(text: string | null | undefined): string {
  return (text ?? '').replace(/[Iİ]/g, (letter) => lower[letter] ?? letter).toLowerCase();
}

export function turkishToUpper(text: string | null | undefined): string {
  return (text ?? '').replace(/[iı]/g, (letter) => upper[letter] ?? letter).toUpperCase();
}
