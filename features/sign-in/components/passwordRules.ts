const minLength = 6;

/** Passwords can't contain spaces, whether typed or pasted. */
export const withoutSpaces = (text: string): string => text.replace(/\s/g, '');

const matchesAll = (text: string, ...patterns: RegExp[]) => patterns.every((pattern) => pattern.test(text));

/** The rule for replacing an expired password. Here the server accepts Turkish letters, too. */
export function isRenewedPassword(text: string): boolean {
  return text.length >= minLength && matchesAll(text, /[a-zçğıöşü]/, /[A-ZÇĞİÖŞÜ]/, /[0-9]/);
}

/** The rule for all other new passwords. */
export function isNewPassword(text: string): boolean {
  return text.length >= minLength && matchesAll(text, /[a-z]/, /[A-Z]/, /[0-9]/);
}

/** Checks the requirements in the order of `PasswordChecklist`: length, both cases, a digit, and the confirmation. */
export function passwordChecks(password: string, confirmation: string): readonly boolean[] {
  return [
    password.length >= minLength,
    matchesAll(password, /[a-z]/, /[A-Z]/),
    matchesAll(password, /[0-9]/),
    confirmation !== '' && confirmation === password,
  ];
}

export type PasswordStrength = 'weak' | 'medium' | 'strong';

export function passwordStrength(password: string): PasswordStrength {
  if (password.length <= 3) return 'weak';
  return isNewPassword(password) ? 'strong' : 'medium';
}
