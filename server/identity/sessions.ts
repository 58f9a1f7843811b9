import type { Adapter, AdapterPayload } from 'oidc-provider';
import { storeState } from '../keptState';
import { localized } from '../world/texts';
import type { AccessClaims } from './tokens';

export const sessionOver = localized(
  'Oturumunuz sonlandı. Lütfen tekrar giriş yapınız.',
  'Your session has ended. Please sign in again.',
);

/** A user who has signed in to their own tenant (the id is "u1") or to another one ("u1@370"). */
export interface Account {
  personUId: string;
  /** Only set for another tenant than the user's own. */
  tenantId?: number;
}

export const accountId = ({ personUId, tenantId }: Account): string =>
  tenantId ? `${personUId}@${tenantId}` : personUId;

export function accountOf(id: string): Account {
  const [personUId = '', tenantId] = id.split('@');
  return { personUId, ...(tenantId && { tenantId: Number(tenantId) }) };
}

/** A used refresh token stays valid for this long, because the app repeats a refresh if the response was lost. */
const reuseSeconds = 60;

/** The storage of a tenant's identity server: pending sign-ins, sessions and their tokens. */
export class Sessions {
  private readonly records = new Map<string, AdapterPayload>();
  /** The user of each session's last access token. */
  private readonly lastUsers = new Map<string, string>();
  private accessTokens = 0;
  /** For each user, the number of the last access token that is no longer valid. */
  private readonly refusedUpTo = new Map<string, number>();

  /** Returns the storage for one kind of record. oidc-provider checks itself whether a record has expired. */
  table(kind: string): Adapter {
    const { records } = this;
    const keyOf = (id: string) => `${kind} ${id}`;
    return {
      async upsert(id, record) {
        records.set(keyOf(id), record);
        if (kind === 'RefreshToken') storeState();
      },
      async find(id) {
        const record = records.get(keyOf(id));
        const isRepeated = kind === 'RefreshToken' && Date.now() / 1000 < Number(record?.consumed) + reuseSeconds;
        return isRepeated ? { ...record, consumed: undefined } : record;
      },
      findByUid: async (uid) => [...records.values()].find((record) => record.kind === kind && record.uid === uid),
      findByUserCode: async () => undefined,
      async consume(id) {
        const record = records.get(keyOf(id));
        if (record) record.consumed ??= Math.floor(Date.now() / 1000);
      },
      destroy: async (id) => void records.delete(keyOf(id)),
      revokeByGrantId: async (grantId) => this.end(grantId),
    };
  }

  /** Returns the number for a new access token. Access tokens themselves aren't stored. */
  note(session: string, personUId: string): number {
    this.lastUsers.set(session, personUId);
    return ++this.accessTokens;
  }

  /** Makes the user's current access tokens invalid. The app can still refresh them. */
  expireFor(personUId: string): void {
    this.refusedUpTo.set(personUId, this.accessTokens);
    storeState();
  }

  isRefused({ number = 0, act, sub }: AccessClaims): boolean {
    return number <= (this.refusedUpTo.get(act ?? sub) ?? -1);
  }

  /** Whether any session belongs to this user. During an impersonation, it belongs to the impersonated user. */
  isSignedIn(personUId: string): boolean {
    return [...this.lastUsers.values()].includes(personUId);
  }

  endFor(personUId: string): void {
    for (const [key, { accountId: id = '', kind, jti = '' }] of this.records) {
      if (accountOf(id).personUId !== personUId) continue;
      this.records.delete(key);
      if (kind === 'Grant') this.lastUsers.delete(jti);
    }
    storeState();
  }

  /** Also refuses the user's access tokens. */
  signOut(personUId: string): void {
    this.endFor(personUId);
    this.expireFor(personUId);
  }

  end(session: string): void {
    this.lastUsers.delete(session);
    for (const [key, { grantId }] of this.records) if (grantId === session) this.records.delete(key);
    storeState();
  }
}
