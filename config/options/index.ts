/*
 * Merges the option tables into one and resolves them for an account. `optionsOf` gives each
 * option a getter, so `valueFor` picks the value anew at each read. The types derive from the same
 * tables, so an option added to one of them needs no change here.
 */
import { contestOptions } from './contest';
import { drawerOptions } from './drawer';
import { duelOptions } from './duels';
import { feedOptions } from './feed';
import { homeOptions } from './home';
import { journeyOptions } from './journeys';
import { missionOptions } from './missions';
import { peopleOptions } from './people';
import { performanceOptions } from './performance';
import { quizOptions } from './quizzes';
import { rewardOptions } from './rewards';
import { type Row, valueFor, type ValueOf } from './Row';
import { settingsOptions } from './settings';
import { shellOptions } from './shell';
import { signInOptions } from './signIn';
import { transactionOptions } from './transactions';
import type { Account } from './tenantSelector';

export type { Account };

/**
 * If two tables share a name, the later spread silently replaces the earlier row.
 */
const rows = {
  ...shellOptions,
  ...drawerOptions,
  ...signInOptions,
  ...contestOptions,
  ...homeOptions,
  ...missionOptions,
  ...quizOptions,
  ...journeyOptions,
  ...peopleOptions,
  ...rewardOptions,
  ...settingsOptions,
  ...feedOptions,
  ...transactionOptions,
  ...performanceOptions,
  ...duelOptions,
};
type Rows = typeof rows;

export type TenantOptions = { readonly [Name in keyof Rows]: ValueOf<Rows[Name]> };

/** Returns the options of any account. For the current one, use `useTenant` or `tenant`. */
export function optionsOf(account: Account): TenantOptions {
  const options = {};
  for (const [name, row] of Object.entries<Row>(rows)) {
    // Properties defined this way are hidden from `Object.keys` unless `enumerable` is set.
    Object.defineProperty(options, name, { enumerable: true, get: () => valueFor(row, account) });
  }
  return options as TenantOptions;
}
