import { createPrivateKey, createPublicKey, generateKeyPairSync, verify } from 'node:crypto';

// As text, because Node.js 20 may wait for itself for ever when a key that it has just made is exported.
const { publicKey: publicText, privateKey: privateText } = generateKeyPairSync('rsa', {
  modulusLength: 2048,
  publicKeyEncoding: { type: 'spki', format: 'pem' },
  privateKeyEncoding: { type: 'pkcs8', format: 'pem' },
});
const publicKey = createPublicKey(publicText);

/** What the identity server signs with. */
export const signingKey = {
  ...createPrivateKey(privateText).export({ format: 'jwk' }),
  kid: 'local',
  use: 'sig',
  alg: 'RS256',
};

export interface AccessClaims {
  iss: string;
  sub: string;
  exp: number;
  client_id: string;
  /** All tokens of one sign-in share it. */
  sid?: string;
  /** Counts the tokens of people. */
  number?: number;
  tnt_id?: number;
  app_id?: number;
  locale?: string;
  /** The administrator behind a session that acts as somebody else. */
  act?: string;
  [claim: string]: unknown;
}

/** The claims of a token that this server signed for this firm and that still runs, or null. */
export function readToken(token: string, themeKey: string, now = Date.now()): AccessClaims | null {
  const [header, payload, signature] = token.split('.');
  if (!header || !payload || !signature) return null;
  const signed = Buffer.from(`${header}.${payload}`);
  if (!verify('sha256', signed, publicKey, Buffer.from(signature, 'base64url'))) return null;
  const claims = JSON.parse(Buffer.from(payload, 'base64url').toString()) as AccessClaims;
  // A phone reaches this server by another name than the browser beside it. A token that only tells who somebody is
  // names no client.
  const isForHere = claims.iss.endsWith(`/${themeKey}/idm`) && !!claims.client_id;
  return isForHere && claims.exp * 1000 > now ? claims : null;
}
