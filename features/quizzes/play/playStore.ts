import { createScreenStore } from '#/data/core';
import { playSlices } from './playSlices';
import { answerEpics } from './epics/answerEpics';
import { duelEpics } from './epics/duelEpics';
import { lifelineEpics } from './epics/lifelineEpics';
import { questionEpics } from './epics/questionEpics';
import { stepEpics } from './epics/stepEpics';

/** The store of a run, for all kinds of forms. */
export const playStore = createScreenStore(playSlices, [
  ...questionEpics,
  ...answerEpics,
  ...lifelineEpics,
  ...stepEpics,
  ...duelEpics,
]);
