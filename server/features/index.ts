import type { Feature } from '../Feature';
import { identity } from '../identity/feature';
import { common } from './common/feature';
import { contest } from './contest/feature';
import { duels } from './duels/feature';
import { feedback } from './feedback/feature';
import { journeys } from './journeys/feature';
import { kudos } from './kudos/feature';
import { messages } from './messages/feature';
import { missions } from './missions/feature';
import { people } from './people/feature';
import { performance } from './performance/feature';
import { quizzes } from './quizzes/feature';
import { rewards } from './rewards/feature';
import { settings } from './settings/feature';
import { topics } from './topics/feature';
import { transactions } from './transactions/feature';

export const allFeatures: readonly Feature[] = [
  common,
  contest,
  duels,
  feedback,
  identity,
  journeys,
  kudos,
  messages,
  missions,
  people,
  performance,
  quizzes,
  rewards,
  settings,
  topics,
  transactions,
];
