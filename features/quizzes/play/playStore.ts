import { createScreenStore } from '#/data/core';
import { playSlices } from './playSlices';
import { answerEpics } from './epics/answerEpics';
import { duelEpics } from './epics/duelEpics';
import { endEpics } from './epics/endEpics';
import { lifelineEpics } from './epics/lifelineEpics';
import { questionEpics } from './epics/questionEpics';

/** What one run of a form holds, of whatever kind the form is. */
export const playStore = createScreenStore(playSlices, [
  ...questionEpics,
  ...answerEpics,
  ...lifelineEpics,
  ...endEpics,
  ...duelEpics,
]);
