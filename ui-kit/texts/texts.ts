import { commonTexts } from './common';
import { dataEntryTexts } from './dataEntry';
import { duelTexts } from './duel';
import { errorCodesTexts } from './errorCodes';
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
import { settingsTexts } from './settings';
import { shellTexts } from './shell';
import { signInTexts } from './signIn';

/** Every text of the application by its area and key: Turkish first, then English. */
export const areas = [
  commonTexts,
  signInTexts,
  shellTexts,
  settingsTexts,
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
  errorCodesTexts,
];

type KeyOf<Table> = Table extends unknown ? keyof Table : never;
export type TextKey = KeyOf<(typeof areas)[number]>;
