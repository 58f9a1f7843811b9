/**
 * Formats the digits of a text: with the mask "000 000 0000", "5551234567" becomes "555 123 4567". The result never
 * ends with a separator, since the user couldn't delete it.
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
