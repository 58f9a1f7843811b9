import { onSuccess, type EpicApi } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { FormAnswerResult } from '#/data/records';
import { analytics } from '#/platform/analytics';
import type { AlertOptions } from '#/ui-kit/dialog';
import { type DailyState, playDailyForm } from './dailyForm';

function alertFor(result: FormAnswerResult | null | undefined): AlertOptions {
  if (!result) return { title: 'dialog_success', text: 'quiz_answer_default_message', icon: 'success' };
  return result.IsCorrect
    ? { title: 'dialog_success', text: 'form_success_answer', icon: 'success' }
    : { title: 'quiz_failure_title', text: 'form_wrong_answer', icon: 'info' };
}

/** Shows whether the answer was correct, and then opens the next question, if there is one. */
export const showDailyAnswer = onSuccess(myMechanicAction.answerQuestion, (result, api: EpicApi<DailyState>) => {
  const form = api.state.currentInfo.dailyForms?.[0];
  if (!result || !form) return null;
  analytics.event('formComplete', { formId: form.FormId });
  const { Data } = result;
  const openNext = () => playDailyForm(api, form);
  if (Data && !Data.IsCorrect && Data.QuestionStatus === 'EXP') return openNext();
  return api.screen.showAlert({
    ...alertFor(Data),
    button: 'dialog_continue_upper',
    buttonKind: 'positiveButton',
    onPress: openNext,
  });
});
