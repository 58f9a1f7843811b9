export { Survey } from './campaign/Survey';
export { NewSurvey } from './NewSurvey';
