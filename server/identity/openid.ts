/*
 * Signs users in by the authorization code flow with PKCE. The authorize page carries the request
 * along as hidden fields, so its POST gets the whole request again and runs the same checks on it.
 * A correct password puts an entry into `codes` and redirects with the code. `redeemCode` later
 * trades that code for the person, and `idToken` describes the person in a signed token. The codes
 * live in this process's memory, so a restart voids those not yet redeemed.
 */
import { createHash, randomBytes } from 'node:crypto';
import { settings } from '#/config/settings';
import { Refusal, Reply } from '../answers';
import { form, taking } from '../checks';
import type { OpenCall, Routes } from '../router';
import type { World } from '../world/World';
import { nameOf, type Person } from '../world/people';
import type { Form } from './grants';
import { both } from '../world/texts';
import { isPassword } from './passwords';
import { publicKeys, readToken, signToken } from './tokens';

/**
 * What a code is bound to when it is given out. `redeemCode` compares the client, the address and
 * the challenge with what the token request brings.
 */
interface SignOnCode {
  personUId: string;
  clientId: string;
  redirectUrl: string;
  /**
   * The base64url SHA-256 hash of a verifier that the client keeps to itself until it redeems the
   * code.
   */
  challenge: string;
  /**
   * In milliseconds, like `Date.now()`, unlike the seconds used in tokens.
   */
  validUntil: number;
}

/**
 * Shared by all tenants. Each key is the world's key, a space and the code, so a code given out by
 * one tenant isn't found in another.
 */
const codes = new Map<string, SignOnCode>();

/** The firm's directory, as far as a single sign-on needs one. */
export const openId: Routes<OpenCall> = {
  'GET /idm/.well-known/openid-configuration': ({ base }) => ({
    issuer: `${base}/idm`,
    authorization_endpoint: `${base}/idm/connect/authorize`,
    token_endpoint: `${base}/idm/connect/token`,
    end_session_endpoint: `${base}/idm/connect/endsession`,
    jwks_uri: `${base}/idm/.well-known/jwks`,
    response_types_supported: ['code'],
    subject_types_supported: ['public'],
    id_token_signing_alg_values_supported: ['RS256'],
    code_challenge_methods_supported: ['S256'],
  }),
  'GET /idm/.well-known/jwks': () => publicKeys,

  'GET /idm/connect/authorize'(call) {
    const wish = Object.fromEntries(wishNames.map((name) => [name, call.query.text(name)]));
    // Has to come before the page is built, because the page's cancel link leads to the requested
    // address.
    checkWish(call, wish);
    return signInPage(call, wish);
  },

  'POST /idm/connect/authorize': taking(form, (call) => {
    const wish = call.body;
    // Checked again, since the hidden fields come back from the browser and may differ from what
    // the GET request had.
    checkWish(call, wish);
    const name = (wish.username ?? '').trim().toLocaleLowerCase('en');
    const person = call.world.people.all.find((one) => one.userName === name || one.email === name);
    // An unknown name and a wrong password lead to the same message. The page is built from the
    // same request, so the user can try again without starting over.
    if (!person || !isPassword(wish.password ?? '', person.passwordHash)) {
      return signInPage(call, wish, both('Kullanıcı adı veya şifre hatalı.', 'User name or password is wrong.'));
    }
    // 24 random bytes make 32 base64url characters, which need no escaping in an address.
    const code = randomBytes(24).toString('base64url');
    codes.set(`${call.world.key} ${code}`, {
      personUId: person.uid,
      clientId: wish.client_id ?? '',
      redirectUrl: wish.redirect_uri ?? '',
      challenge: wish.code_challenge ?? '',
      validUntil: Date.now() + 5 * 60_000,
    });
    // The client gets its `state` back unchanged and can match the answer to its own request.
    return goTo(wish.redirect_uri ?? '', { code, state: wish.state ?? '' });
  }),

  'GET /idm/connect/endsession'(call) {
    const claims = readToken(call.query.text('id_token_hint'), `${call.base}/idm`);
    if (!claims) throw new Refusal(400, '400', 'The id token is missing or has expired.');
    call.world.sessions.endFor(claims.sub);
    // Optional: without an address the answer is an empty object instead of a redirect.
    const target = call.query.text('post_logout_redirect_uri');
    if (target && !mayReturnTo(call, target))
      throw new Refusal(400, '400', 'This address is not registered.');
    return target ? goTo(target, call.query.has('state') ? { state: call.query.text('state') } : {}) : {};
  },
};

/** Whom a code stands for. It works once, and only for the one who asked for it. */
export function redeemCode(world: World, form: Form): Person | null {
  const key = `${world.key} ${form.code}`;
  const known = codes.get(key);
  // Deleted before the checks, so a failed attempt uses up the code as well, and a second request
  // with the same code finds nothing.
  codes.delete(key);
  // The PKCE proof: hashing the verifier has to give the challenge sent with the authorize
  // request. A missing verifier is hashed as an empty text and goes through the same comparison.
  const challenge = createHash('sha256')
    .update(form.code_verifier ?? '')
    .digest('base64url');
  const isOwn =
    known &&
    known.validUntil > Date.now() &&
    known.clientId === form.client_id &&
    known.redirectUrl === form.redirect_uri &&
    known.challenge === challenge;
  // Also null if the person has left the directory since the code was given out.
  return isOwn ? (world.people.byUId.get(known.personUId) ?? null) : null;
}

/**
 * Describes the person to the client. The caller has to have established who the person is, for
 * instance with `redeemCode`.
 */
export function idToken(call: OpenCall, person: Person, clientId: string): string {
  // Token times are in whole seconds. The token lasts 30 days, which is 2,592,000 seconds: with
  // `iat` 1,000,000, `exp` is 3,592,000.
  const now = Math.floor(Date.now() / 1000);
  return signToken({
    iss: `${call.base}/idm`,
    sub: person.uid,
    aud: clientId,
    client_id: clientId,
    iat: now,
    exp: now + 30 * 24 * 60 * 60,
    name: nameOf(person),
    email: person.email,
  });
}

/**
 * The request fields that survive the round trip through the page. A field missing here would be
 * absent from the POST, and if `checkWish` needs it, every sign-in would be refused.
 */
const wishNames = [
  'client_id',
  'redirect_uri',
  'response_type',
  'scope',
  'state',
  'code_challenge',
  'code_challenge_method',
];

/**
 * Throws unless the request is acceptable. Failures are answered directly rather than by a
 * redirect, as the address itself may be the part that is wrong. The challenge method has to be
 * named explicitly: leaving it out is refused just like "plain".
 */
function checkWish(call: OpenCall, wish: Form): void {
  if (wish.client_id !== settings.signOnClientId)
    throw new Refusal(400, '400', 'This client is not registered.');
  if (!mayReturnTo(call, wish.redirect_uri ?? ''))
    throw new Refusal(400, '400', 'This address is not registered.');
  if (wish.response_type !== 'code' || !wish.code_challenge || wish.code_challenge_method !== 'S256') {
    throw new Refusal(400, '400', 'Only a code with an S256 challenge is given out.');
  }
}

/** The application's own scheme, and the tenant's page. */
function mayReturnTo(call: OpenCall, address: string): boolean {
  // The pattern is anchored at both ends, so nothing may follow except one optional slash. The
  // tenant's page has to match exactly, including its final slash.
  return /^brellium:\/\/oauth(redirect|logout)\/?$/.test(address) || address === `${call.base}/`;
}

/**
 * Appends the values with a "?", so the address must not have a query of its own. Without values
 * the address stays as it is, with no trailing "?".
 */
function goTo(address: string, values: Record<string, string>): Reply {
  const query = new URLSearchParams(values).toString();
  return new Reply(302, null, { Location: query ? `${address}?${query}` : address });
}

/**
 * Builds the form for a first visit and, with a `problem`, for another try. The user name is
 * filled in again, the password isn't. The form has no `action`, so it posts to the address it was
 * opened from.
 */
function signInPage(call: OpenCall, wish: Form, problem = ''): Reply {
  const fields = wishNames.map(
    (name) => `<input type="hidden" name="${name}" value="${escaped(wish[name] ?? '')}">`,
  );
  const userName = both('Kullanıcı adı', 'User name');
  const password = both('Şifre', 'Password');
  // Cancelling returns to the client with the standard OAuth error `access_denied` and its
  // `state`, so it can tell this from a sign-in.
  const refusal = new URLSearchParams({ error: 'access_denied', state: wish.state ?? '' });
  const page = `<!doctype html>
<html lang="${both('tr', 'en')}"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escaped(call.world.tenant.name)}</title>
<style>
  body { font: 16px/1.5 system-ui, sans-serif; background: #eef2f7; color: #1d2939; margin: 0; display: grid; place-items: center; min-height: 100vh }
  form { background: #fff; border-radius: 16px; box-shadow: 0 8px 32px #1d293922; padding: 32px; box-sizing: border-box; width: min(384px, 90vw); display: grid; gap: 12px }
  h1 { font-size: 20px; margin: 0 }
  input, button { font: inherit; padding: 10px 12px; border-radius: 8px; border: 1px solid #cdd5df }
  button { background: #2456c9; border-color: #2456c9; color: #fff; cursor: pointer }
  a { color: #2456c9; text-align: center }
  p { color: #b42318; margin: 0 }
</style>
<form method="post">
  <h1>${escaped(call.world.tenant.name)}</h1>
  ${fields.join('\n  ')}
  <input name="username" value="${escaped(wish.username ?? '')}" aria-label="${userName}" placeholder="${userName}" autocomplete="username" autofocus>
  <input name="password" aria-label="${password}" placeholder="${password}" type="password" autocomplete="current-password">
  ${problem ? `<p role="alert">${escaped(problem)}</p>` : ''}
  <button>${both('Giriş yap', 'Sign in')}</button>
  <a href="${escaped(`${wish.redirect_uri}?${refusal}`)}">${both('Vazgeç', 'Cancel')}</a>
</form>`;
  // `no-store` keeps the page out of caches, as it contains the request's state and perhaps a user
  // name.
  return new Reply(200, page, { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' });
}

/**
 * Makes text fit for HTML content and quoted attributes. Both kinds of quotes are replaced, so a
 * value can't end its attribute early: a double quote becomes `&#34;`.
 */
export function escaped(text: string): string {
  return text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);
}
