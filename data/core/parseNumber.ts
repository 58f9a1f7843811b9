// "1.500" and "1,500": thousands in whichever language. What follows the other sign are decimals.
const thousands = /^[1-9]\d{0,2}([.,])\d{3}(?:\1\d{3})*(?=$|(?!\1)[.,])/;

/** What somebody means by "1.500", "1,5" or "12.345,67"; null where it is no number, or one below nothing. */
export function parseNumber(typed: string): number | null {
  const text = typed.replace(/\s/g, '');
  const grouped = thousands.exec(text)?.[0] ?? '';
  const plain = grouped.replace(/[.,]/g, '') + text.slice(grouped.length);
  return /^(\d+[.,]?\d*|[.,]\d+)$/.test(plain) ? Number(plain.replace(',', '.')) : null;
}

/** A number as it stands in a field, so that it is read as what it was. */
export function toInputText(value: number): string {
  const text = String(value);
  return [value, null].includes(parseNumber(text)) ? text : `${text}0`;
}
