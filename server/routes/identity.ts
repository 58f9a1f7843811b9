/*
 * Handles signing in and changing the password. The requests that send a one-time code work
 * without a signed-in user but need the claims of a token, so they call asClient first. They then
 * look for the person, and a code is sent only if one is found. Unknown people and rejected
 * passwords give an ordinary answer with an ErrorCode, while a missing token throws.
 */
import { answerGrant, phoneDigits } from '../identity/grants';
import { hashPassword, isGoodPassword, isPassword } from '../identity/passwords';
import { openId } from '../identity/openid';
import { Refusal, type Call, type Routes } from '../router';

/** Codes are sent on the application's own word, for which it shows its client token. */
function asClient(call: Call): void {
  if (!call.claims) throw new Refusal(401, '401', 'The client token is missing or over.');
}

export const openIdentity: Routes = {
  ...openId,
  'POST /idm/connect/token': answerGrant,

  'POST /idm/api/phone_number/login'(call) {
    asClient(call);
    const phone = phoneDigits((call.body as { PhoneNumber?: string }).PhoneNumber ?? '');
    if (!call.world.people.all.some((person) => person.phone === phone))
      return { IsError: true, ErrorCode: '4020' };
    return { IsError: !call.world.codes.send(call.world, phone), ErrorCode: '' };
  },

  'POST /idm/api/email/login'(call) {
    asClient(call);
    // Uses the rules of a fixed language, because Turkish ones would turn "I" into a dotless "ı"
    // and the address would not be found.
    const email = ((call.body as { EmailAddress?: string }).EmailAddress ?? '')
      .trim()
      .toLocaleLowerCase('en');
    if (!call.world.people.all.some((person) => person.email === email))
      return { IsError: true, ErrorCode: '4020' };
    return { IsError: !call.world.codes.send(call.world, email), ErrorCode: '' };
  },

  'POST /api/Login/SendOtp'(call) {
    asClient(call);
    const { PhoneNumber = '', Tckn } = call.body as { PhoneNumber?: string; Tckn?: string };
    const phone = phoneDigits(PhoneNumber);
    // Both values must belong to the same person, so a known phone number alone is not enough.
    const person = call.world.people.all.find((one) => one.phone === phone && one.nationalId === Tckn);
    if (!person) return { ErrorCode: '4020', Data: '' };
    if (!person.hasApp) return { ErrorCode: '4040', Data: '' };
    return { ErrorCode: call.world.codes.send(call.world, phone) ? '4030' : '', Data: '' };
  },
};

export const identity: Routes = {
  'POST /api/Accounts/PasswordChange'({ me, body }) {
    const {
      CurrentPassword = '',
      NewPassword = '',
      ConfirmNewPassword = '',
    } = body as Record<string, string>;
    const refuse = (ErrorCode: string, text: string) => ({ IsError: true, ErrorCode, ErrorMessages: [text] });
    // The order decides which error the user sees: first the current password, then the rules and
    // the confirmation, then whether anything changes.
    if (!isPassword(CurrentPassword, me.passwordHash)) return refuse('1012', 'Mevcut şifren hatalı.');
    if (!isGoodPassword(NewPassword) || NewPassword !== ConfirmNewPassword)
      return refuse('1010', 'Yeni şifre kurallara uymuyor.');
    // The current password has just been checked against the hash, so comparing the two texts is
    // enough.
    if (NewPassword === CurrentPassword) return refuse('1011', 'Yeni şifre eskisiyle aynı olamaz.');
    // Reached only after all checks, so a refusal leaves the old password in force.
    me.passwordHash = hashPassword(NewPassword);
    return { IsError: false, ErrorCode: null, ErrorMessages: [] };
  },
};
