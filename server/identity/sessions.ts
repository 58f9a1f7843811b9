import { randomBytes } from 'node:crypto';
import type { TokenResponse } from '#/data/records';
import { tenantIn } from '../tenants';
import type { World } from '../world/World';
import { nameOf, type Person } from '../world/people';
import { both } from '../world/texts';
import { signToken, type AccessClaims } from './tokens';

/** Who is signed in, as whom, in which firm and application. */
export interface Session {
  personUId: string;
  tenantId: number;
  /** Set while an administrator acts as somebody else. */
  asPersonUId?: string;
  appId?: number;
  clientId: string;
}

export const sessionOver = both(
  'Oturumunuz sonlandı. Lütfen tekrar giriş yapınız.',
  'Your session has ended. Please sign in again.',
);

interface RefreshToken {
  session: Session;
  /** All that came from one sign-in: they end together when an old one turns up again. */
  family: string;
  usedAt?: number;
}

const day = 24 * 60 * 60;
/** The application renews its token at its start only. */
const accessSeconds = 30 * day;
/** Two starts at once send the same token. */
const reuseMs = 30_000;

export class Sessions {
  readonly refreshTokens = new Map<string, RefreshToken>();
  private accessTokens = 0;
  /** By person: the number of the last access token that is refused. */
  private readonly refusedUpTo = new Map<string, number>();

  answer(world: World, base: string, session: Session, family = token()): TokenResponse {
    const refresh = token();
    this.refreshTokens.set(refresh, { session, family });
    return {
      access_token: accessToken(world, base, session, { sid: family, jti: ++this.accessTokens }),
      token_type: 'Bearer',
      expires_in: accessSeconds,
      refresh_token: refresh,
      scope: 'pexa_id pexa_ad pres offline_access',
    };
  }

  /** The session behind a refresh token, which is used up by that. */
  use(refresh: string, now: number): { session: Session; family: string } | null {
    const known = this.refreshTokens.get(refresh);
    if (!known) return null;
    if (known.usedAt !== undefined && now - known.usedAt > reuseMs) {
      this.endFamily(known.family);
      return null;
    }
    known.usedAt ??= now;
    return known;
  }

  /** The access tokens that somebody has are refused from now on; their sessions can renew them. */
  expireFor(personUId: string): void {
    this.refusedUpTo.set(personUId, this.accessTokens);
  }

  isRefused({ jti = 0, act, sub }: AccessClaims): boolean {
    return jti <= (this.refusedUpTo.get(act ?? sub) ?? -1);
  }

  /** Whether somebody uses the application, or could at any moment. */
  isSignedIn(personUId: string): boolean {
    return [...this.refreshTokens.values()].some(
      ({ session }) => (session.asPersonUId ?? session.personUId) === personUId,
    );
  }

  endFor(personUId: string): void {
    for (const [refresh, known] of this.refreshTokens) {
      if (known.session.personUId === personUId) this.refreshTokens.delete(refresh);
    }
  }

  endFamily(family: string): void {
    for (const [refresh, known] of this.refreshTokens) {
      if (known.family === family) this.refreshTokens.delete(refresh);
    }
  }
}

function token(): string {
  return randomBytes(32).toString('base64url');
}

function accessToken(world: World, base: string, session: Session, ids: Pick<AccessClaims, 'sid' | 'jti'>): string {
  const person = world.people.byUId.get(session.asPersonUId ?? session.personUId) as Person;
  const tenant = tenantIn(world, session.tenantId);
  const app = tenant.apps.find((candidate) => candidate.AppId === session.appId) ?? tenant.apps[0];
  const issuedAt = Math.floor(world.clock.now() / 1000);
  return signToken({
    iss: issuerOf(world),
    sub: person.uid,
    ...ids,
    ...(session.asPersonUId ? { act: session.personUId } : {}),
    client_id: session.clientId,
    iat: issuedAt,
    exp: issuedAt + accessSeconds,
    name: nameOf(person),
    locale: tenant.lang,
    tnt_id: tenant.id,
    tnt_locale: tenant.lang,
    tnt_picture: `${base}/mx/pictures/tenants/${tenant.id}.svg`,
    ...(person.roles.length ? { role: person.roles.length === 1 ? person.roles[0] : person.roles } : {}),
    ...(person.hasApp && app
      ? {
          app_id: app.AppId,
          app_cd: app.Code,
          app_name: app.Name,
          app_picture: `${base}/mx/pictures/apps/${app.AppId}.svg`,
          sft_cd: app.SoftwareCode,
        }
      : {}),
  });
}

export function issuerOf(world: World): string {
  return `/${world.key}/idm`;
}

export function newSession(world: World, person: Person, clientId: string, tenantId?: number): Session {
  return { personUId: person.uid, tenantId: tenantId ?? world.tenant.id, clientId };
}
