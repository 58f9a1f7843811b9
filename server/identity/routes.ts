/*
 * Sends codes to users who aren't signed in yet and lets signed-in users change their password.
 * The open routes look the user up through `personFor` and then hand the phone number or email
 * address to the world's `codes`. Expected failures are reported as error codes in the answer,
 * whereas a missing client token throws a 401.
 */
import { done, refused, Refusal } from '../answers';
import { withBody, text } from '../checks';
import type { OpenCall, Routes } from '../router';
import type { Person } from '../world/people';
import { localized } from '../world/texts';
import { phoneDigits } from './grants';
import { hashPassword, isPassword, problemWith } from './passwords';

/** Finds the user who should receive a code. The user isn't signed in yet, so the app sends its client token. */
function personFor({ claims, world }: OpenCall, isAsking: (person: Person) => boolean): Person | undefined {
  // Comes before the search, so a caller without a valid client token doesn't learn whether a user
  // exists.
  if (!claims) throw new Refusal(401, '401', 'The client token is missing or has expired.');
  return world.people.all.find(isAsking);
}

export const openRoutes: Routes<OpenCall> = {
  'POST /idm/api/phone_number/login': withBody({ PhoneNumber: text }, (call) => {
    const phone = phoneDigits(call.body.PhoneNumber ?? '');
    if (!personFor(call, (person) => person.phone === phone)) return { IsError: true, ErrorCode: '4020' };
    return { IsError: !call.world.codes.send(call.world, phone), ErrorCode: '' };
  }),

  'POST /idm/api/email/login': withBody({ EmailAddress: text }, (call) => {
    // Trimmed and put in lower case before the comparison, so the stored address has to be in
    // lower case too.
    const email = (call.body.EmailAddress ?? '').trim().toLocaleLowerCase('en');
    if (!personFor(call, (person) => person.email === email)) return { IsError: true, ErrorCode: '4020' };
    return { IsError: !call.world.codes.send(call.world, email), ErrorCode: '' };
  }),

  'POST /api/Login/SendOtp': withBody({ PhoneNumber: text, Tckn: text }, (call) => {
    const phone = phoneDigits(call.body.PhoneNumber ?? '');
    // The phone number and the national ID have to belong to the same person. One match alone
    // gives the same answer as no match.
    const person = personFor(call, (one) => one.phone === phone && one.nationalId === call.body.Tckn);
    if (!person) return { ErrorCode: '4020', Data: '' };
    if (!person.hasApp) return { ErrorCode: '4040', Data: '' };
    return { ErrorCode: call.world.codes.send(call.world, phone) ? '4030' : '', Data: '' };
  }),
};

const passwordChange = { CurrentPassword: text, NewPassword: text, ConfirmNewPassword: text };

export const routes: Routes = {
  'POST /api/Accounts/PasswordChange': withBody(passwordChange, ({ me, body }) => {
    const { CurrentPassword = '', NewPassword = '', ConfirmNewPassword } = body;
    // Has to come first: once it passes, `CurrentPassword` is known to be the old password, and
    // `problemWith` can compare the new one with it as plain text.
    if (!isPassword(CurrentPassword, me.passwordHash)) {
      return refused('1012', localized('Mevcut şifren hatalı.', 'Your current password is wrong.'));
    }
    // If the confirmation differs, an empty password is judged instead. It is too short, so the
    // user gets error 1010, and the stored hash stays as it was.
    const problem = problemWith(NewPassword === ConfirmNewPassword ? NewPassword : '', CurrentPassword);
    if (problem) return refused(...problem);
    me.passwordHash = hashPassword(NewPassword);
    return done();
  }),
};
