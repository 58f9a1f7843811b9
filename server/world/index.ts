/*
 * Builds and keeps the data of each theme key in memory. A world is made when it is first asked
 * for, and from then on the same mutable object is handed out, so what one request changes the
 * next one sees. Starting afresh puts a new world in its place.
 */
import type { Customer } from '#/data/records';
import { Codes } from '../identity/codes';
import { Sessions } from '../identity/sessions';
import { tenantOf, type Tenant } from '../tenants';
import { createCustomers, createSales, type Sale } from './activities';
import { Clock } from './clock';
import type { Duels } from './duels';
import { createRuns, type Runs } from './forms';
import { createForms, type FormPlan } from './formSeeds';
import { createJourney, type ChapterPlan } from './journeys';
import { createKudos, type Kudos } from './kudos';
import { createLedger, type Entry } from './ledger';
import { createMessages, type Message } from './messages';
import type { Missions } from './missions';
import { createMissions } from './missionSeeds';
import { createPeople, type People } from './people';
import { createRewards, type Rewards } from './rewards';
import { createAccounts, type Accounts } from './scores';
import { createTopics, type Topics } from './topics';

/** One firm in memory. Each theme key has its own. */
export interface World {
  key: string;
  tenant: Tenant;
  clock: Clock;
  people: People;
  codes: Codes;
  sessions: Sessions;
  missions: Missions;
  accounts: Accounts;
  ledger: Entry[];
  sales: Sale[];
  rewards: Rewards;
  customers: Customer[];
  messages: Message[];
  /** What came after the firm opened pops up, once for each person. */
  openedAt: number;
  seen: Set<string>;
  topics: Topics;
  forms: FormPlan[];
  /**
   * Looked up by form id and person id with a space between them, as journeys.ts does.
   */
  runs: Runs;
  duels: Duels;
  kudos: Kudos[];
  journey: ChapterPlan[];
  /** Payment cards by person. */
  cards: Map<string, object>;
}

/**
 * The order matters: runs need the forms, and the journey needs missions, forms, people and the
 * clock. One reading of the time serves all seeds and openedAt, so their times fit together. The
 * tenant is a shallow copy: replacing its fields leaves the shared table alone, but its list of
 * apps is still shared.
 */
function createWorld(key: string): World {
  const clock = new Clock();
  const people = createPeople();
  const now = clock.now();
  const forms = createForms(now);
  const missions = createMissions(people, now);
  return {
    key,
    tenant: { ...tenantOf(key) },
    clock,
    people,
    codes: new Codes(),
    sessions: new Sessions(),
    missions,
    accounts: createAccounts(people),
    ledger: createLedger(people, now),
    sales: createSales(people, now),
    rewards: createRewards(people, now),
    customers: createCustomers(),
    messages: createMessages(people, now),
    openedAt: now,
    seen: new Set(),
    topics: createTopics(people, now),
    forms,
    runs: createRuns(
      people.all.map((person) => person.uid),
      forms,
      now,
    ),
    duels: { all: [], pool: new Set() },
    kudos: createKudos(people, now),
    journey: createJourney({ missions, forms, people, clock }),
    cards: new Map(),
  };
}

const worlds = new Map<string, World>();

export function worldOf(key: string): World {
  const known = worlds.get(key);
  if (known) return known;
  const world = createWorld(key);
  worlds.set(key, world);
  return world;
}

/** The firm as on its first day. People who are signed in stay so, unless told otherwise. */
export function startAfresh(key: string, keepSessions = true): World {
  // Must be read before the new world takes its place, or the sessions would be lost.
  const former = worlds.get(key);
  const world = createWorld(key);
  // Hands over the same Sessions object, not a copy. The clock is new, so time that a test had
  // moved is back to normal. Data from featureState starts anew too, as it is tied to the world
  // object.
  if (former && keepSessions) world.sessions = former.sessions;
  worlds.set(key, world);
  return world;
}
