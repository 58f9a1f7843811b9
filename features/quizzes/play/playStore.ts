import { createScreenStore } from '#/data/core';
import { playSlices } from './playSlices';
import { answerSteps } from './steps/answerSteps';
import { duelSteps } from './steps/duelSteps';
import { endSteps } from './steps/endSteps';
import { lifelineSteps } from './steps/lifelineSteps';
import { questionSteps } from './steps/questionSteps';

/** What one run of a form holds, of whatever kind the form is. */
export const playStore = createScreenStore(playSlices, [
  ...questionSteps,
  ...answerSteps,
  ...lifelineSteps,
  ...endSteps,
  ...duelSteps,
]);
