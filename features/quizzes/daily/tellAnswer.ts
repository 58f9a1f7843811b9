import { onDone, onRefused, type Run } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { FormAnswerResult } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { afterPress, type Notice, tell } from '#/ui-kit/dialog';
import { tellRefusal } from '../refusal';
import type { DailyState } from './dailySteps';

const { answerQuestion, loadFormQuestions } = myMechanicAction;

function noticeOf(result: FormAnswerResult | null | undefined): Notice {
  if (!result) return { title: 'dialog_success', text: 'quiz_answer_default_message', icon: 'success' };
  return result.IsCorrect
    ? { title: 'dialog_success', text: 'form_success_answer', icon: 'success' }
    : { title: 'quiz_failure_title', text: 'form_wrong_answer', icon: 'info' };
}

/** Says whether the question of the day was answered rightly, and then looks whether there is another one. */
const followAnswer = onDone(answerQuestion, (result, { state }: Run<DailyState>) => {
  const formId = state.currentInfo.openedDailyForm?.FormId;
  if (!result || !formId) return null;
  analytics.event('formComplete', { formId });
  const { Data } = result;
  const next = loadFormQuestions.trigger(formId);
  if (Data && !Data.IsCorrect && Data.QuestionStatus === 'EXP') return next;
  return afterPress((send) =>
    tell({
      ...noticeOf(Data),
      button: 'dialog_continue_upper',
      buttonKind: 'positiveButton',
      onPress: () => send(next),
    }),
  );
});

export const tellAnswer = [followAnswer, onRefused(answerQuestion, (refusal) => tellRefusal(refusal))];
