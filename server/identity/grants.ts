import type { World } from '../world/World';
import type { Person } from '../world/people';
import { localized } from '../world/texts';
import { hashPassword, isPassword, problemWith } from './passwords';
import type { Account } from './sessions';

/** The application shows the description. */
export class GrantRefusal extends Error {
  constructor(
    message: string,
    readonly errorCode?: string,
  ) {
    super(message);
  }
}

export const wrongPassword = localized(
  'Kullanıcı adı veya şifre hatalı. Lütfen tekrar deneyin.',
  'User name or password is wrong. Please try again.',
);
const wrongCode = localized('Doğrulama kodu hatalı veya süresi dolmuş.', 'The code is wrong or has expired.');

interface Grant {
  fields: readonly string[];
  /** Who signs in with these fields. */
  accountFor(world: World, form: Record<string, string | undefined>): Account;
}

/** The ways in that no standard knows. */
export const ownGrants: Record<string, Grant> = {
  password: {
    fields: ['username', 'userNameOrEmailAddress', 'password', 'new_password'],
    accountFor(world, { username, userNameOrEmailAddress, password = '', new_password }) {
      // "ayse@370" signs Ayşe in to firm 370, so that one firm's people can show every tab bar.
      const [, name = '', tenantId] =
        /^(.*?)(?:@(\d+))?$/.exec((username || userNameOrEmailAddress || '').trim()) ?? [];
      const person = personWith(world, name, password);
      if (!person) throw new GrantRefusal(wrongPassword);
      if (new_password) changePassword(world, person, new_password, password);
      else if (person.mustChangePassword) {
        throw new GrantRefusal(localized('Şifreni değiştirmelisin.', 'You have to change your password.'), '10001');
      }
      return { personUId: person.uid, tenantId: Number(tenantId) || undefined };
    },
  },

  phone_number_token: {
    fields: ['phone_number', 'username', 'verification_token'],
    accountFor(world, { phone_number = '', username, verification_token = '' }) {
      const phone = phoneDigits(phone_number);
      const person = world.people.all.find((one) => one.phone === phone);
      const isOwnId = !username || username === person?.nationalId;
      if (!person || !isOwnId || !world.codes.use(world, phone, verification_token)) throw new GrantRefusal(wrongCode);
      return { personUId: person.uid };
    },
  },

  email_token: {
    fields: ['email', 'password', 'verification_token'],
    accountFor(world, { email = '', password, verification_token = '' }) {
      const address = email.trim().toLocaleLowerCase('en');
      const person = world.people.all.find((one) => one.email === address);
      if (!person || !world.codes.use(world, address, verification_token)) throw new GrantRefusal(wrongCode);
      // A plain sign-in fills the password with a random UUID; anything else is the new password of somebody who forgot it.
      if (password && !isUuid(password)) changePassword(world, person, password);
      return { personUId: person.uid };
    },
  },
};

/** By user name or e-mail address. */
export function personWith({ people }: World, typed: string, password: string): Person | undefined {
  const name = typed.trim().toLocaleLowerCase('en');
  const person = people.all.find((one) => one.userName === name || one.email === name);
  return person && isPassword(password, person.passwordHash) ? person : undefined;
}

/** Whoever knew the old password is signed out with it. */
function changePassword(world: World, person: Person, password: string, former?: string): void {
  const [code, reason] = problemWith(password, former) ?? [];
  if (reason) throw new GrantRefusal(reason, code);
  person.passwordHash = hashPassword(password);
  person.mustChangePassword = false;
  world.sessions.endFor(person.uid);
}

export function phoneDigits(phone: string): string {
  return phone.replace(/\D/g, '').slice(-10);
}

function isUuid(text: string): boolean {
  return /^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/i.test(text);
}
