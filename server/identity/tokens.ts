import { createPublicKey, generateKeyPairSync, sign, verify } from 'node:crypto';

const keys = generateKeyPairSync('rsa', { modulusLength: 2048 });
const keyId = 'local';

/** The public half, for clients that check what they are given. */
export const publicKeys = {
  keys: [
    { ...createPublicKey(keys.privateKey).export({ format: 'jwk' }), kid: keyId, use: 'sig', alg: 'RS256' },
  ],
};

export interface AccessClaims {
  iss: string;
  sub: string;
  exp: number;
  client_id: string;
  /** All tokens of one sign-in share it. */
  sid?: string;
  /** Counts the tokens of people. */
  jti?: number;
  tnt_id?: number;
  app_id?: number;
  locale?: string;
  /** The administrator behind a session that acts as somebody else. */
  act?: string;
  [claim: string]: unknown;
}

export function signToken(claims: object): string {
  const part = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
  const content = `${part({ alg: 'RS256', typ: 'JWT', kid: keyId })}.${part(claims)}`;
  return `${content}.${sign('sha256', Buffer.from(content), keys.privateKey).toString('base64url')}`;
}

/** The claims of a token that this server signed for this issuer and that still runs, or null. */
export function readToken(token: string, issuer: string, now = Date.now()): AccessClaims | null {
  const [header, payload, signature] = token.split('.');
  if (!header || !payload || !signature) return null;
  const signed = Buffer.from(`${header}.${payload}`);
  if (!verify('sha256', signed, keys.publicKey, Buffer.from(signature, 'base64url'))) return null;
  const claims = JSON.parse(Buffer.from(payload, 'base64url').toString()) as AccessClaims;
  return claims.iss === issuer && claims.exp * 1000 > now ? claims : null;
}
