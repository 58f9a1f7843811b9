import { Survey } from './campaign/Survey';
import { NewSurvey } from './NewSurvey';

export const pages = {
  Survey: () => Survey,
  NewSurvey: () => NewSurvey,
};
