import type { Codes } from '../identity/codes';
import type { Sessions } from '../identity/sessions';
import type { Tenant } from '../tenants';
import type { Clock } from './clock';
import type { Entry } from './ledger';
import type { People } from './people';

/** What everything in a firm shares. What belongs to one feature is a `part` of its own. */
export interface World {
  key: string;
  tenant: Tenant;
  clock: Clock;
  /** What lies before has been seeded, what comes after has happened here. */
  openedAt: number;
  people: People;
  ledger: Entry[];
  codes: Codes;
  sessions: Sessions;
}

/** A feature's own part of every firm: seeded when it is first asked for, and gone with the firm. */
export function featureState<T extends object>(seed: (world: World) => T): (world: World) => T {
  const parts = new WeakMap<World, T>();
  return (world) => {
    const known = parts.get(world) ?? seed(world);
    parts.set(world, known);
    return known;
  };
}
