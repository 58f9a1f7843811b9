import { describe, expect, it } from 'vitest';
import { isNewPassword, isRenewedPassword, passwordChecks, passwordStrength } from './passwordRules';

describe('passwordRules', () => {
  it.each([
    // text, isRenewedPassword, isNewPassword, strength
    ['Abcde1', true, true, 'strong'],
    ['Abcd1', false, false, 'medium'],
    ['abcde1', false, false, 'medium'],
    ['ABCDE1', false, false, 'medium'],
    ['Abcdef', false, false, 'medium'],
    ['Çabcd1', true, false, 'medium'],
    ['ABCDş1', true, false, 'medium'],
    ['Ab1', false, false, 'weak'],
    ['', false, false, 'weak'],
  ])('rates %j', (text, isRenewed, isNew, strength) => {
    expect([isRenewedPassword(text), isNewPassword(text), passwordStrength(text)]).toEqual([
      isRenewed,
      isNew,
      strength,
    ]);
  });

  it.each([
    ['Ab1', '', [false, true, true, false]],
    ['Abcde1', 'abcde1', [true, true, true, false]],
    ['Abcde1', 'Abcde1', [true, true, true, true]],
    ['Çabcd1', 'Çabcd1', [true, false, true, true]],
    ['', '', [false, false, false, false]],
  ])('checks %j with the confirmation %j: %j', (password, confirmation, checks) => {
    expect(passwordChecks(password, confirmation)).toEqual(checks);
  });
});
