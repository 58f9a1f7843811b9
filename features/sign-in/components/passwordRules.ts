const shortest = 6;

/** No password holds a blank, typed or pasted. */
export const withoutBlanks = (text: string): string => text.replace(/\s/g, '');

const hasEach = (text: string, ...kinds: RegExp[]) => kinds.every((kind) => kind.test(text));

/** The rule for a password that takes an expired one's place; the server takes Turkish letters there. */
export function isRenewedPassword(text: string): boolean {
  return text.length >= shortest && hasEach(text, /[a-zçğıöşü]/, /[A-ZÇĞİÖŞÜ]/, /[0-9]/);
}

/** The rule everywhere else. */
export function isNewPassword(text: string): boolean {
  return text.length >= shortest && hasEach(text, /[a-z]/, /[A-Z]/, /[0-9]/);
}

/** What the list under the fields ticks: length, both cases, a digit, and the same text twice. */
export function passwordChecks(password: string, confirmation: string): readonly boolean[] {
  return [
    password.length >= shortest,
    hasEach(password, /[a-z]/, /[A-Z]/),
    hasEach(password, /[0-9]/),
    confirmation !== '' && confirmation === password,
  ];
}

export type PasswordStrength = 'weak' | 'medium' | 'strong';

export function passwordStrength(password: string): PasswordStrength {
  if (password.length <= 3) return 'weak';
  return isNewPassword(password) ? 'strong' : 'medium';
}
