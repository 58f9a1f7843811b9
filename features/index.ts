import type { Feature } from '#/shell/Feature';
import type { ScreenName } from '#/shell/routes/routes';
import { contest } from './contest/feature';
import { duels } from './duels/feature';
import { feed } from './feed/feature';
import { feedback } from './feedback/feature';
import { games } from './games/feature';
import { goals } from './goals/feature';
import { home } from './home/feature';
import { journeys } from './journeys/feature';
import { kudos } from './kudos/feature';
import { missions } from './missions/feature';
import { people } from './people/feature';
import { performance } from './performance/feature';
import { quizzes } from './quizzes/feature';
import { rankings } from './rankings/feature';
import { rewards } from './rewards/feature';
import { settings } from './settings/feature';
import { signIn } from './sign-in/feature';
import { surveys } from './surveys/feature';
import { transactions } from './transactions/feature';

const all = [
  contest,
  duels,
  feed,
  feedback,
  games,
  goals,
  home,
  journeys,
  kudos,
  missions,
  people,
  performance,
  quizzes,
  rankings,
  rewards,
  settings,
  signIn,
  surveys,
  transactions,
] as const satisfies readonly Feature[];

type NameIn<Screens> = Screens extends unknown ? keyof Screens : never;
/** A compiler error that names the routes without a screen. */
type Missing = `No feature has the screen ${Exclude<ScreenName, NameIn<(typeof all)[number]['screens']>>}`;

export const features: [Missing] extends [never] ? readonly Feature[] : Missing = all;
