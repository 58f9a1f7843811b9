import type { Form, FormPartyStat, Id } from '#/data/records';
import type { FormPrizeBand, RankedForm } from './prizes/prizeBands';
import type { JourneyPlace } from './start/nextTest';

type Params = object | undefined;

export interface QuizParams {
  /** Set by links, which only know the id. */
  FormId?: Id;
  formDetail?: Partial<Form>;
  formPartyStats?: readonly FormPartyStat[];
}

type AForm = Pick<Form, 'FormId'> & Partial<Form>;

export interface StartQuizParams extends JourneyPlace {
  /** What the previous screen knows of the form. */
  formInfo?: AForm;
  /** Set by links. With the type "DLYQ", the question of the day is joined at once. */
  formId?: Id;
  formUType?: string;
}
export interface QuizInfoParams {
  formInfo?: AForm;
}
/** For screens that follow a run. */
export interface PlayedFormParams {
  formDetail?: AForm;
}
export interface QuizRewardsParams extends RankedForm {
  prizesLevel?: readonly FormPrizeBand[];
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Arenas: Params;
      Forms: Params;
      Quiz: QuizParams;
      QuizInfo: QuizInfoParams;
      QuizLeaderboard: PlayedFormParams;
      QuizResult: PlayedFormParams;
      QuizRewards: QuizRewardsParams;
      StartQuiz: StartQuizParams;
    }
  }
}
