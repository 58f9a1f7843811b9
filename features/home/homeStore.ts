import { createScreenStore } from '#/data/core';
import { choiceSteps } from './choiceSteps';
import { consentSteps } from './consents/consentSteps';
import { figureSteps } from './figureSteps';
import { homeSlices } from './homeSlices';
import { messageSteps } from './messages/messageSteps';
import { missionSteps } from './missionSteps';
import { surveySteps } from './surveySteps';
import { userSteps } from './userSteps';

export const homeStore = createScreenStore(homeSlices, [
  ...choiceSteps,
  ...userSteps,
  ...missionSteps,
  ...figureSteps,
  ...surveySteps,
  ...messageSteps,
  ...consentSteps,
]);
