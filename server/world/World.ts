import type { Codes } from '../identity/codes';
import type { Sessions } from '../identity/sessions';
import type { Tenant } from '../tenants';
import type { Clock } from './clock';
import type { Entry } from './ledger';
import type { People } from './people';

/** The data of a tenant that features share. Each feature keeps the rest in a `featureState`. */
export interface World {
  key: string;
  tenant: Tenant;
  clock: Clock;
  /** Everything before this time is made up. */
  openedAt: number;
  people: People;
  ledger: Entry[];
  codes: Codes;
  sessions: Sessions;
}

/** Returns a function for a feature's data of each tenant. `seed` creates it when it is first needed. */
export function featureState<T extends object>(seed: (world: World) => T): (world: World) => T {
  const parts = new WeakMap<World, T>();
  return (world) => {
    const known = parts.get(world) ?? seed(world);
    parts.set(world, known);
    return known;
  };
}
