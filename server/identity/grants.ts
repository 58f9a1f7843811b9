import type { World } from '../world/World';
import type { Person } from '../world/people';
import { localized } from '../world/texts';
import { hashPassword, isPassword, problemWith } from './passwords';
import type { Account } from './sessions';

/** Refuses a sign-in. The app shows the message. */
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
  /** Returns the account that these fields belong to, or throws a `GrantRefusal`. */
  accountFor(world: World, form: Record<string, string | undefined>): Account;
}

/** Grant types that `oidc-provider` doesn't support itself. */
export const ownGrants: Record<string, Grant> = {
  password: {
    fields: ['username', 'userNameOrEmailAddress', 'password', 'new_password'],
    accountFor(world, { username, userNameOrEmailAddress, password = '', new_password }) {
      // "ayse@370" signs in to tenant 370, so that developers can see the tabs of tenants without a theme key.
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
      // The app sends a random UUID, or a new password if the user has forgotten the old one.
      if (password && !isUuid(password)) changePassword(world, person, password);
      return { personUId: person.uid };
    },
  },
};

/** Finds a user by user name or e-mail address. */
export function personWith({ people }: World, typed: string, password: string): Person | undefined {
  const name = typed.trim().toLocaleLowerCase('en');
  const person = people.all.find((one) => one.userName === name || one.email === name);
  return person && isPassword(password, person.passwordHash) ? person : undefined;
}

/** Also ends the user's sessions, in case somebody else has used the old password. */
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
