/*
 * Gathers the features of the server, each with its own module, into one read-only list. A new
 * feature needs an import and an entry here, since importing it alone does not put it into the
 * list.
 */
import type { Feature } from './Feature';
import { common } from './features/common/feature';
import { contest } from './features/contest/feature';
import { duels } from './features/duels/feature';
import { feedback } from './features/feedback/feature';
import { journeys } from './features/journeys/feature';
import { kudos } from './features/kudos/feature';
import { messages } from './features/messages/feature';
import { missions } from './features/missions/feature';
import { people } from './features/people/feature';
import { performance } from './features/performance/feature';
import { quizzes } from './features/quizzes/feature';
import { rewards } from './features/rewards/feature';
import { topics } from './features/topics/feature';
import { transactions } from './features/transactions/feature';
import { identity } from './identity/feature';

/**
 * Sorted by name, which is why identity stands among the others although it comes from another
 * folder.
 */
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
  topics,
  transactions,
];
