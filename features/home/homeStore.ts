import { createScreenStore } from '#/data/core';
import { choiceEpics } from './choiceEpics';
import { consentEpics } from './consents/consentEpics';
import { figureEpics } from './figureEpics';
import { homeSlices } from './homeSlices';
import { messageEpics } from './messages/messageEpics';
import { missionEpics } from './missionEpics';
import { surveyEpics } from './surveyEpics';
import { userEpics } from './userEpics';

export const homeStore = createScreenStore(homeSlices, [
  ...choiceEpics,
  ...userEpics,
  ...missionEpics,
  ...figureEpics,
  ...surveyEpics,
  ...messageEpics,
  ...consentEpics,
]);
