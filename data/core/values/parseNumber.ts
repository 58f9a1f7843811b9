// "1.500" and "1,500" are both thousands. The other sign then starts the decimals.
const thousands = /^[1-9]\d{0,2}([.,])\d{3}(?:\1\d{3})*(?=$|(?!\1)[.,])/;

/** Parses "1.500", "1,5" or "12.345,67" as a user means it. Returns null for other texts and negative numbers. */
export function parseNumber(typed: string): number | null {
  const text = typed.replace(/\s/g, '');
  const grouped = thousands.exec(text)?.[0] ?? '';
  const plain = grouped.replace(/[.,]/g, '') + text.slice(grouped.length);
  return /^(\d+[.,]?\d*|[.,]\d+)$/.test(plain) ? Number(plain.replace(',', '.')) : null;
}

/** Formats a number for an input field so that `parseNumber` returns the same number: 1.125 becomes "1.1250". */
export function toInputText(value: number): string {
  const text = String(value);
  return [value, null].includes(parseNumber(text)) ? text : `${text}0`;
}
