import { contestTraits } from './contest';
import { drawerTraits } from './drawer';
import { duelTraits } from './duels';
import { feedTraits } from './feed';
import { homeTraits } from './home';
import { journeyTraits } from './journeys';
import { missionTraits } from './missions';
import { peopleTraits } from './people';
import { performanceTraits } from './performance';
import { quizTraits } from './quizzes';
import { rewardTraits } from './rewards';
import { type Row, valueFor, type ValueOf } from './Row';
import { settingsTraits } from './settings';
import { shellTraits } from './shell';
import { signInTraits } from './signIn';
import { transactionTraits } from './transactions';
import type { Account } from './who';

export type { Account };

const rows = {
  ...shellTraits,
  ...drawerTraits,
  ...signInTraits,
  ...contestTraits,
  ...homeTraits,
  ...missionTraits,
  ...quizTraits,
  ...journeyTraits,
  ...peopleTraits,
  ...rewardTraits,
  ...settingsTraits,
  ...feedTraits,
  ...transactionTraits,
  ...performanceTraits,
  ...duelTraits,
};
type Rows = typeof rows;

/** What a tenant has and has not, by the names in the tables of this folder. */
export type Traits = { readonly [Name in keyof Rows]: ValueOf<Rows[Name]> };

/** Pages use `useTenant` or `tenant`; this is for an account other than the one in force. */
export function traitsOf(account: Account): Traits {
  const traits = {};
  for (const [name, row] of Object.entries<Row>(rows)) {
    Object.defineProperty(traits, name, { enumerable: true, get: () => valueFor(row, account) });
  }
  return traits as Traits;
}
