/*
 * Hashes passwords with scrypt, checks them and judges new ones.
 */
import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import { localized } from '../world/texts';

export function hashPassword(password: string): string {
  // A new salt each time, so equal passwords get different hashes. It is stored before the dot,
  // which base64url never contains.
  const salt = randomBytes(16);
  return `${salt.toString('base64url')}.${scryptSync(password, salt, 32).toString('base64url')}`;
}

export function isPassword(password: string, hash: string): boolean {
  const [salt = '', expected = ''] = hash.split('.').map((part) => Buffer.from(part, 'base64url'));
  const given = scryptSync(password, salt, 32);
  // `timingSafeEqual` throws if the lengths differ, so a malformed hash has to be sorted out
  // first.
  return expected.length === given.length && timingSafeEqual(given, expected as Buffer);
}

/** Returns the code and the reason for refusing a new password, or null. */
export function problemWith(password: string, former?: string): [code: string, reason: string] | null {
  // Letters of any alphabet count, but only the digits 0 to 9.
  if (password.length < 6 || !/\p{L}/u.test(password) || !/\d/.test(password)) {
    return ['1010', localized('Yeni şifre kurallara uymuyor.', 'The new password does not follow the rules.')];
  }
  if (password === former) {
    return ['1011', localized('Yeni şifre eskisiyle aynı olamaz.', 'The new password has to differ from the old one.')];
  }
  return null;
}
