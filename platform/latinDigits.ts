/** Returns "53,2" for "٥٣٫٢" and "۵۳٫۲", as Arabic and Persian keyboards write it. */
export const latinDigits = (text: string): string =>
  text.replace(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) % 16)).replace(/\u066b/g, ',');
