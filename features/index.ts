import type { Feature } from '#/shell/Feature';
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

/** Everything that people come for. */
export const features: readonly Feature[] = [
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
];
