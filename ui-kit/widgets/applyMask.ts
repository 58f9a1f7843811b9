/**
 * Writes the digits of a text into a pattern in which each 0 stands for one: "5551234567" in "000 000 0000" reads
 * "555 123 4567". It never ends in a mark, or nobody could delete past it.
 */
export function applyMask(mask: string, text: string): string {
  const digits = text.replace(/\D/g, '');
  let taken = 0;
  let written = '';
  for (const sign of mask) {
    if (taken === digits.length) break;
    written += sign === '0' ? digits[taken++] : sign;
  }
  return written;
}
