import type { World } from '../world/World';
import { type AccessClaims, readToken } from './tokens';

/** Returns the claims of the token in an "Authorization" header, or null if it isn't valid. */
export function claimsIn(authorization: string | undefined, world: World): AccessClaims | null {
  const [, token] = /^Bearer (.+)$/i.exec(authorization ?? '') ?? [];
  const claims = token ? readToken(token, world.key) : null;
  return claims && !world.sessions.isRefused(claims) ? claims : null;
}
