import { allFeatures } from './features';
import { Codes } from './identity/codes';
import { Sessions } from './identity/sessions';
import { keptState } from './keptState';
import { tenantOf } from './tenants';
import { Clock } from './world/clock';
import { openAccounts } from './world/ledger';
import { createPeople, firstPeople } from './world/people';
import type { World } from './world/World';

const addedPeople = allFeatures.flatMap(({ people = [] }) => people);

/** The users that `npm start` lists, the usual one first. All others are generated. */
export const knownPeople = [...firstPeople, ...addedPeople];

function createWorld(key: string, sessions = new Sessions()): World {
  const clock = new Clock();
  const world: World = {
    key,
    tenant: { ...tenantOf(key) },
    clock,
    openedAt: clock.now(),
    people: createPeople(addedPeople),
    ledger: [],
    codes: new Codes(),
    sessions,
  };
  keptState.sessions.set(key, sessions);
  for (const feature of allFeatures) feature.open?.(world);
  openAccounts(world);
  return world;
}

const worlds = new Map<string, World>();

export function worldOf(key: string): World {
  const known = worlds.get(key);
  if (known) return known;
  // Objects from the file lack their methods.
  const world = createWorld(key, Object.assign(new Sessions(), keptState.sessions.get(key)));
  worlds.set(key, world);
  return world;
}

/** Replaces the tenant's data with new one. */
export function resetWorld(key: string, keepSessions = true): World {
  const { sessions, people } = worldOf(key);
  // The identity server continues to use this storage, so it can't be replaced.
  if (!keepSessions) people.all.forEach(({ uid }) => sessions.signOut(uid));
  const world = createWorld(key, sessions);
  worlds.set(key, world);
  return world;
}
