import type { Hub } from './Hub';
import type { Query } from './Query';
import type { OpenCall, Routes } from './router';
import type { KnownPerson } from './world/people';
import type { World } from './world/World';

export type Switch = (world: World, query: Query) => unknown;

/** "sell?user=ayse&count=1": the switch's name, and what it does unless told otherwise. */
export type Switches = Record<string, Switch>;

/** What a feature adds to the local back end. */
export interface Feature {
  /** Answered to whoever is signed in. */
  routes?: Routes;
  /** Answered to everybody. */
  openRoutes?: Routes<OpenCall>;
  /** By address: what signed-in people can be connected to. */
  hubs?: Record<string, Hub>;
  /** For tests and for trying things out: what other people, the firm or chance would do. */
  switches?: Switches;
  /** People whom this feature needs to sign in as. */
  people?: KnownPerson[];
  /** Runs when the firm opens, for what others have to find there before this feature is used. */
  open?(world: World): void;
  /** Runs before each call, for what time alone has brought about since the last one. */
  catchUp?(world: World): void;
}
