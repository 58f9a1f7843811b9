/** "٥٣٢" and "۵۳۲" as "532": some keyboards write digits of their own. */
export const latinDigits = (text: string): string =>
  text.replace(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) % 16));
