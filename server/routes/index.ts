/*
 * Merges the route tables of the feature modules into two flat tables, one for signed-in callers
 * and one for everybody else. Each key joins an HTTP method and a path pattern, and its value is
 * the handler.
 */
import type { Routes } from '../router';
import { common, openCommon } from './common';
import { identity, openIdentity } from './identity';
import { duels } from './duels';
import { files } from './files';
import { forms } from './forms';
import { journeys } from './journeys';
import { kudos } from './kudos';
import { messages } from './messages';
import { missions } from './missions';
import { organization } from './organization';
import { performance } from './performance';
import { rewards } from './rewards';
import { topics } from './topics';
import { transactions } from './transactions';

/** Answered without anybody being signed in. */
export const openRoutes: Routes = { ...openIdentity, ...openCommon };

/**
 * Spread order matters: when two tables hold the same key, the handler of the later table replaces
 * the earlier one.
 */
export const signedInRoutes: Routes = {
  ...identity,
  ...common,
  ...organization,
  ...missions,
  ...performance,
  ...rewards,
  ...transactions,
  ...files,
  ...messages,
  ...topics,
  ...forms,
  ...duels,
  ...journeys,
  ...kudos,
};
