import { decodeJwt } from '#/platform/decodeJwt';
import type { AccessTokenClaims } from '../records';
import { ajax } from './ajax';

let last: { authorization: string | null; claims: AccessTokenClaims | null } = { authorization: null, claims: null };

/** What the token of the signed-in person says about them and their tenant; null when nobody is signed in. */
export function tokenClaims(): AccessTokenClaims | null {
  const { authorization } = ajax;
  // Screens ask for this each time they are drawn.
  if (authorization !== last.authorization) {
    last = { authorization, claims: decodeJwt<AccessTokenClaims>(authorization?.split(' ')[1]) };
  }
  return last.claims;
}

/** The tenant id of the signed-in person; servers write it as number or text. */
export function tenantIdClaim(): number | null {
  const id = tokenClaims()?.tnt_id;
  return id === undefined || id === '' ? null : Number(id);
}

/** Whether the token itself grants a role: "MNG" manager, "AAD" administrator. */
export function hasRoleClaim(role: string): boolean {
  const roles = tokenClaims()?.role;
  return Array.isArray(roles) ? roles.includes(role) : roles === role;
}
