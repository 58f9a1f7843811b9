import { randomUUID } from 'node:crypto';
import type { TokenResponse } from '#/data/records';
import { settings } from '#/config/settings';
import { idToken, redeemCode } from './openid';
import { Reply } from '../answers';
import type { OpenCall } from '../router';
import type { Person } from '../world/people';
import { both } from '../world/texts';
import { hashPassword, isPassword, problemWith } from './passwords';
import { issuerOf, newSession, sessionOver, type Session } from './sessions';
import { signToken } from './tokens';

export type Form = Record<string, string>;
type Client = [id: string, secret: string];
type Grant = (call: OpenCall, form: Form) => TokenResponse;

/** The identity server's refusals follow OAuth; the application shows the description. */
class GrantError extends Error {
  constructor(
    readonly error: string,
    message: string,
    readonly errorCode?: string,
  ) {
    super(message);
  }
}

const wrongPassword = both(
  'Kullanıcı adı veya şifre hatalı. Lütfen tekrar deneyin.',
  'User name or password is wrong. Please try again.',
);
const wrongCode = both('Doğrulama kodu hatalı veya süresi dolmuş.', 'The code is wrong or has expired.');

const grants: Record<string, Grant> = {
  client_credentials: (call) => ({
    access_token: signToken({
      iss: issuerOf(call.world),
      sub: settings.guestClientId,
      client_id: settings.guestClientId,
      exp: Math.floor(Date.now() / 1000) + 24 * 60 * 60,
    }),
    token_type: 'Bearer',
    expires_in: 24 * 60 * 60,
  }),

  password(call, form) {
    // "ayse@370" signs Ayşe in to firm 370, so that one firm's people can show every tab bar.
    const [, typed = '', tenantId] =
      /^(.*?)(?:@(\d+))?$/.exec((form.username || form.userNameOrEmailAddress || '').trim()) ?? [];
    const name = typed.toLocaleLowerCase('en');
    const person = call.world.people.all.find((one) => one.userName === name || one.email === name);
    if (!person || !isPassword(form.password ?? '', person.passwordHash)) {
      throw new GrantError('invalid_grant', wrongPassword);
    }
    if (form.new_password) {
      changePassword(call, person, form.new_password, form.password);
    } else if (person.mustChangePassword) {
      throw new GrantError(
        'invalid_grant',
        both('Şifreni değiştirmelisin.', 'You have to change your password.'),
        '10001',
      );
    }
    return start(call, person, form, tenantId ? Number(tenantId) : undefined);
  },

  phone_number_token(call, form) {
    const phone = phoneDigits(form.phone_number ?? '');
    const person = call.world.people.all.find((one) => one.phone === phone);
    const isOwnId = !form.username || form.username === person?.nationalId;
    if (!person || !isOwnId || !call.world.codes.use(call.world, phone, form.verification_token ?? '')) {
      throw new GrantError('invalid_grant', wrongCode);
    }
    return start(call, person, form);
  },

  email_token(call, form) {
    const email = (form.email ?? '').trim().toLocaleLowerCase('en');
    const person = call.world.people.all.find((one) => one.email === email);
    if (!person || !call.world.codes.use(call.world, email, form.verification_token ?? '')) {
      throw new GrantError('invalid_grant', wrongCode);
    }
    // A plain sign-in fills the password with a random UUID; anything else is the new password of somebody who forgot it.
    if (form.password && !isUuid(form.password)) {
      changePassword(call, person, form.password);
    }
    return start(call, person, form);
  },

  authorization_code(call, form) {
    const person = redeemCode(call.world, form);
    if (!person) throw new GrantError('invalid_grant', 'The code is unknown, used or has expired.');
    const tokens = start(call, person, form);
    return { ...tokens, id_token: idToken(call, person, form.client_id ?? ''), session_state: randomUUID() };
  },

  refresh_token(call, form) {
    const known = call.world.sessions.use(form.refresh_token ?? '', call.world.clock.now());
    if (!known) throw new GrantError('invalid_refresh_token', sessionOver);
    const session = switched(call, known.session, form.acr_values ?? '');
    return call.world.sessions.answer(call.world, call.base, session, known.family);
  },
};

const people: Client = [settings.clientId, settings.clientSecret];
const signOn: Client = [settings.signOnClientId, settings.signOnClientSecret];
const clients: Record<string, Client[]> = {
  client_credentials: [[settings.guestClientId, settings.clientSecret]],
  password: [people],
  phone_number_token: [people],
  email_token: [people],
  // Whom the single sign-on's own renewal fails for, the application renews as itself.
  refresh_token: [people, signOn],
  authorization_code: [signOn],
};

export function answerGrant(call: OpenCall & { body: Form }): unknown {
  const form = call.body;
  try {
    const grant = Object.hasOwn(grants, form.grant_type ?? '') ? grants[form.grant_type as string] : undefined;
    if (!grant) throw new GrantError('unsupported_grant_type', `Unknown grant: ${form.grant_type}`);
    const [, secret] = clients[form.grant_type as string]?.find(([id]) => id === form.client_id) ?? [];
    if (!secret || form.client_secret !== secret)
      throw new GrantError('invalid_client', 'Client id or secret is wrong.');
    return grant(call, form);
  } catch (failure) {
    return refused(failure);
  }
}

function refused(failure: unknown): Reply {
  if (!(failure instanceof GrantError)) throw failure;
  const { error, message, errorCode } = failure;
  return new Reply(400, {
    error,
    error_description: message,
    ...(errorCode ? { ErrorCode: errorCode } : {}),
  });
}

function start(call: OpenCall, person: Person, form: Form, tenantId?: number): TokenResponse {
  const session = newSession(call.world, person, form.client_id ?? '', tenantId);
  return call.world.sessions.answer(call.world, call.base, session);
}

/** Whoever knew the old password is signed out with it. */
function changePassword(call: OpenCall, person: Person, password: string, former?: string): void {
  const [code, reason] = problemWith(password, former) ?? [];
  if (reason) throw new GrantError('invalid_grant', reason, code);
  person.passwordHash = hashPassword(password);
  person.mustChangePassword = false;
  call.world.sessions.endFor(person.uid);
}

/** "is_imp_sub:1 imp_sub:u7 is_imp_app:1 imp_app_id:25"; without it everybody is themselves again. */
function switched(call: OpenCall, { personUId, tenantId, clientId, appId }: Session, acr: string): Session {
  const wish = Object.fromEntries(acr.split(' ').map((item) => item.split(':')));
  const session: Session = { personUId, tenantId, clientId };
  const wishedApp = wish.is_imp_app ? Number(wish.imp_app_id) : appId;
  if (wishedApp) session.appId = wishedApp;
  if (wish.is_imp_sub) {
    const isAdministrator = call.world.people.byUId.get(personUId)?.roles.includes('AAD');
    if (!isAdministrator || !call.world.people.byUId.has(wish.imp_sub ?? '')) {
      throw new GrantError(
        'access_denied',
        both('Bu kullanıcı adına işlem yapamazsın.', 'You may not act as this user.'),
      );
    }
    session.asPersonUId = wish.imp_sub;
  }
  return session;
}

export function phoneDigits(phone: string): string {
  return phone.replace(/\D/g, '').slice(-10);
}

function isUuid(text: string): boolean {
  return /^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/i.test(text);
}
