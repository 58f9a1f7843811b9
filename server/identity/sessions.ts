import type { Adapter, AdapterPayload } from 'oidc-provider';
import { localized } from '../world/texts';
import type { AccessClaims } from './tokens';

export const sessionOver = localized(
  'Oturumunuz sonlandı. Lütfen tekrar giriş yapınız.',
  'Your session has ended. Please sign in again.',
);

/** Somebody in a firm: "u1" at home, "u1@370" as a guest of firm 370. */
export interface Account {
  personUId: string;
  /** Of the firm that they are a guest of. */
  tenantId?: number;
}

export const accountId = ({ personUId, tenantId }: Account): string =>
  tenantId ? `${personUId}@${tenantId}` : personUId;

export function accountOf(id: string): Account {
  const [personUId = '', tenantId] = id.split('@');
  return { personUId, ...(tenantId && { tenantId: Number(tenantId) }) };
}

/** Whoever has lost the answer to a renewal asks for it again with the token that it has used up. */
const secondTryS = 60;

/** What the identity server remembers of one firm: sign-ins under way, sessions and their tokens. */
export class Sessions {
  private readonly records = new Map<string, AdapterPayload>();
  /** By session: the person that its last access token is for. */
  private readonly shownAs = new Map<string, string>();
  private accessTokens = 0;
  /** By person: the number of the last access token that is refused. */
  private readonly refusedUpTo = new Map<string, number>();

  /** The records of one kind, as the identity server asks for them. It looks itself whether one has run out. */
  table(kind: string): Adapter {
    const { records } = this;
    const keyOf = (id: string) => `${kind} ${id}`;
    return {
      upsert: async (id, record) => void records.set(keyOf(id), record),
      async find(id) {
        const record = records.get(keyOf(id));
        const isRepeated = kind === 'RefreshToken' && Date.now() / 1000 < Number(record?.consumed) + secondTryS;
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

  /** Counts the access tokens, which nobody else keeps. */
  note(session: string, personUId: string): number {
    this.shownAs.set(session, personUId);
    return ++this.accessTokens;
  }

  /** The access tokens that somebody has are refused from now on; their sessions can renew them. */
  expireFor(personUId: string): void {
    this.refusedUpTo.set(personUId, this.accessTokens);
  }

  isRefused({ number = 0, act, sub }: AccessClaims): boolean {
    return number <= (this.refusedUpTo.get(act ?? sub) ?? -1);
  }

  /** Whether somebody uses the application, or could at any moment. */
  isSignedIn(personUId: string): boolean {
    return [...this.shownAs.values()].includes(personUId);
  }

  endFor(personUId: string): void {
    for (const [key, { accountId: id = '', kind, jti = '' }] of this.records) {
      if (accountOf(id).personUId !== personUId) continue;
      this.records.delete(key);
      if (kind === 'Grant') this.shownAs.delete(jti);
    }
  }

  end(session: string): void {
    this.shownAs.delete(session);
    for (const [key, { grantId }] of this.records) if (grantId === session) this.records.delete(key);
  }
}
