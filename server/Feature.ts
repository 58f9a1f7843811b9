import type { Hub } from './Hub';
import type { Query } from './Query';
import type { OpenCall, Routes } from './router';
import type { KnownPerson } from './world/people';
import type { World } from './world/World';

export type Switch = (world: World, query: Query) => unknown;

/** By name and default parameters, such as "sell?user=ayse&count=1". */
export type Switches = Record<string, Switch>;

/** What a feature adds to the local back end. */
export interface Feature {
  /** For signed-in users. */
  routes?: Routes;
  /** For requests without a signed-in user, too. */
  openRoutes?: Routes<OpenCall>;
  /** By path. */
  hubs?: Record<string, Hub>;
  /** Commands for tests and developers, which simulate what other users or the tenant do. */
  switches?: Switches;
  /** Additional users to sign in as, for trying out this feature. */
  people?: KnownPerson[];
  /** Runs when a tenant's data is created, to add what other features need before this one is used. */
  open?(world: World): void;
  /** Runs before each request, to apply what has happened since the last one, such as the end of a mission. */
  catchUp?(world: World): void;
}
