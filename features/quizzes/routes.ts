import type { Form, FormPartyStat } from '#/data/records';

type Params = object | undefined;

export interface QuizParams {
  /** From a link, which knows nothing but the form's id. */
  FormId?: string;
  formDetail?: Partial<Form>;
  formPartyStats?: readonly FormPartyStat[];
}
export interface StartQuizParams {
  formId?: string | number;
  formUType?: string;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Arenas: Params;
      Forms: Params;
      Quiz: QuizParams;
      QuizInfo: Params;
      QuizLeaderboard: Params;
      QuizResult: Params;
      QuizRewards: Params;
      StartQuiz: StartQuizParams;
    }
  }
}
