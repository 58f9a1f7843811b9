import { decodeJwt } from '#/platform/decodeJwt';
import type { AccessTokenClaims } from '../records';
import { ajax } from './ajax';

let last: { authorization: string | null; claims: AccessTokenClaims | null } = { authorization: null, claims: null };

/** Returns what the user's token says about them and their tenant, or null if nobody is signed in. */
export function tokenClaims(): AccessTokenClaims | null {
  const { authorization } = ajax;
  // Screens call this on every render, so the token is decoded only once.
  if (authorization !== last.authorization) {
    last = { authorization, claims: decodeJwt<AccessTokenClaims>(authorization?.split(' ')[1]) };
  }
  return last.claims;
}

/** The user's tenant. Servers send the id as a number or a text. */
export function tenantIdClaim(): number | null {
  const id = tokenClaims()?.tnt_id;
  return id === undefined || id === '' ? null : Number(id);
}

/** Whether the token grants a role: "MNG" for managers, "AAD" for administrators. */
export function hasRoleClaim(role: string): boolean {
  const roles = tokenClaims()?.role;
  return Array.isArray(roles) ? roles.includes(role) : roles === role;
}
