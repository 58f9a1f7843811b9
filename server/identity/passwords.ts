import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

export function hashPassword(password: string): string {
  const salt = randomBytes(16);
  return `${salt.toString('base64url')}.${scryptSync(password, salt, 32).toString('base64url')}`;
}

export function isPassword(password: string, hash: string): boolean {
  const [salt = '', expected = ''] = hash.split('.').map((part) => Buffer.from(part, 'base64url'));
  const given = scryptSync(password, salt, 32);
  return expected.length === given.length && timingSafeEqual(given, expected as Buffer);
}

/** At least six characters, letters and digits among them. */
export function isGoodPassword(password: string): boolean {
  return password.length >= 6 && /\p{L}/u.test(password) && /\d/.test(password);
}
