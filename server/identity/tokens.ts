import { createPrivateKey, createPublicKey, generateKeyPairSync, verify } from 'node:crypto';
import { keptState } from '../keptState';

// Generated as PEM, because Node.js 20 may hang when it exports a key object that it has just generated.
const { publicKey: publicText, privateKey: privateText } = (keptState.signingKeys ??= generateKeyPairSync('rsa', {
  modulusLength: 2048,
  publicKeyEncoding: { type: 'spki', format: 'pem' },
  privateKeyEncoding: { type: 'pkcs8', format: 'pem' },
}));
const publicKey = createPublicKey(publicText);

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
  /** The session. */
  sid?: string;
  /** From `Sessions.note`. Only tokens of users have one. */
  number?: number;
  tnt_id?: number;
  app_id?: number;
  locale?: string;
  /** The administrator during an impersonation. */
  act?: string;
  [claim: string]: unknown;
}

/** Returns the claims of an access token, or null if it has expired or isn't one of this tenant. */
export function readToken(token: string, themeKey: string, now = Date.now()): AccessClaims | null {
  const [header, payload, signature] = token.split('.');
  if (!header || !payload || !signature) return null;
  const signed = Buffer.from(`${header}.${payload}`);
  if (!verify('sha256', signed, publicKey, Buffer.from(signature, 'base64url'))) return null;
  const claims = JSON.parse(Buffer.from(payload, 'base64url').toString()) as AccessClaims;
  // Phones may use another host name than browsers, so only the path counts. ID tokens have no `client_id`.
  const isForHere = claims.iss.endsWith(`/${themeKey}/idm`) && !!claims.client_id;
  return isForHere && claims.exp * 1000 > now ? claims : null;
}
