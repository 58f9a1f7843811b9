import { applyMask } from './applyMask';

export const phoneLength = 10;

/** Returns the ten digits of a Turkish mobile number that was typed, pasted or filled in. */
export function phoneDigits(text: string): string {
  const digits = text.replace(/\D/g, '');
  // Address books write "+90", "0090" or "0" in front.
  return (digits.length > phoneLength ? digits.replace(/^(0090|90|0)/, '') : digits).slice(0, phoneLength);
}

/** Formats a number, complete or not, as "(555) 123 45 67". */
export function phoneText(digits: string): string {
  return applyMask('(000) 000 00 00', digits);
}
