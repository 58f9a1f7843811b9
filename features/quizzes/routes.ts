import type { Form, FormPartyStat, Id } from '#/data/records';
import type { FormPrizeBand, RankedForm } from './prizes/prizeBands';
import type { JourneyPlace } from './start/nextTest';

type Params = object | undefined;

export interface QuizParams {
  /** From a link, which knows nothing but the form's id. */
  FormId?: Id;
  formDetail?: Partial<Form>;
  formPartyStats?: readonly FormPartyStat[];
}

type AForm = Pick<Form, 'FormId'> & Partial<Form>;

export interface StartQuizParams extends JourneyPlace {
  /** As far as the page before knew it. */
  formInfo?: AForm;
  /** From a link. "DLYQ" is joined at once, if it is one. */
  formId?: Id;
  formUType?: string;
}
export interface QuizInfoParams {
  formInfo?: AForm;
}
/** For the pages that come after a run. */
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
