import { Survey } from './campaign/Survey';
import { NewSurvey } from './NewSurvey';

export const screens = {
  Survey: () => Survey,
  NewSurvey: () => NewSurvey,
};
