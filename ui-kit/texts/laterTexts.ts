/*
 * Gathers the text tables of the later screens and registers them as a side effect of being
 * imported. It must run before those screens ask for texts, or they would show bare keys.
 */
import { dataEntryTexts } from './dataEntry';
import { duelTexts } from './duel';
import { feedbackTexts } from './feedback';
import { feedsTexts } from './feeds';
import { journeyTexts } from './journey';
import { leaderboardTexts } from './leaderboard';
import { levelsTexts } from './levels';
import { missionsTexts } from './missions';
import { performanceTexts } from './performance';
import { profileTexts } from './profile';
import { quizTexts } from './quiz';
import { rewardsTexts } from './rewards';
import { addTexts } from './i18n';

/** Texts of the screens behind the sign-in. They don't delay the start. */
export const laterTables = [
  missionsTexts,
  quizTexts,
  duelTexts,
  journeyTexts,
  levelsTexts,
  leaderboardTexts,
  rewardsTexts,
  performanceTexts,
  dataEntryTexts,
  feedsTexts,
  profileTexts,
  feedbackTexts,
];

// If a language is already set, this rebuilds its map at once; otherwise the tables wait for the
// first `changeLanguage`. For a key that occurs twice, the later table in the list wins.
addTexts(laterTables);
