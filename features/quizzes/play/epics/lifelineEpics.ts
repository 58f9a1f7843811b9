/*
 * Handles the use of lifelines during a run. A second answer goes out as a lifeline request, and
 * the reply to any lifeline request is turned into changes of the question, its deadline and the
 * remaining uses. `secondAnswerLifeline` in the state marks that a second answer is awaited, so
 * the paths that end this wait set it to null. If the effect of a lifeline can't be told, the run
 * is loaded again instead of being patched.
 */
import { concat, from } from 'rxjs';
import { type ActionRecord, onDone, onRefused, onSet, onUnknownOutcome, type EpicApi } from '#/data/core';
import { ILifelineType } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { ApiError, FormQuestion } from '#/data/records';
import { createCustomDialog } from '#/shell/customDialog';
import { afterPress } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { announceAfterLoader } from '#/ui-kit/widgets/Announce';
import { withoutOptions } from '../lifelineRules';
import { nextStep } from '../nextStep';
import { setSecondAnswerLifeline, takeStep, chooseSecondAnswer, removeOptions } from '../playActions';
import type { PlayInfo, PlayState } from '../playSlices';
import { activeQuestion } from '../runRules';
import { handleResult, outOfSyncCodes } from './answerEpics';
import { reloadRun } from './questionEpics';

/**
 * Sends the chosen options only while a form, an open question and a waiting lifeline are all
 * known; otherwise the choice is dropped.
 */
const sendSecondAnswer = onSet(chooseSecondAnswer, (FormOptionIds, { state }: EpicApi<PlayState>) => {
  const { formDetail, secondAnswerLifeline } = state.currentInfo;
  const question = activeQuestion(state.currentInfo);
  if (!formDetail || !secondAnswerLifeline || !question) return null;
  const use = {
    FormId: formDetail.FormId,
    FormLifeLineId: secondAnswerLifeline.FormLifelineId,
    QuestionId: question.QuestionId,
  };
  return a.useFormLifelines.trigger({ ...use, FormOptionIds });
});

const applyLifeline = onDone(a.useFormLifelines, (answer, api: EpicApi<PlayState>) => {
  const info = api.state.currentInfo;
  const { formDetail: form, activeQuestionDeadline: deadline, secondAnswerLifeline } = info;
  const result = answer?.Data;
  const question = activeQuestion(info);
  if (!form || !question) return null;
  // Loads the remaining uses again, since the lifeline has just been spent. The branches that call
  // `reloadRun` leave this out because it already contains the same request.
  const usage = a.loadFormLifelines.trigger(form.FormId);
  const stop = a.setQuestionDeadline.trigger(null);
  // Some servers confirm a lifeline without saying what it has changed.
  if (!result?.LifelineType) return [setSecondAnswerLifeline.trigger(null), stop, ...reloadRun(form)];

  switch (result.LifelineType) {
    case ILifelineType.SkipQuestion:
      // In the progress strip, a skipped question counts as correct.
      return concat(from([usage, stop]), handleResult({ ...result, IsCorrect: true }, api, 'skipped'));
    case ILifelineType.ChangeQuestion:
      return [stop, ...reloadRun(form)];
    // Clearing the deadline is the whole effect: the question stays open without a time limit.
    case ILifelineType.Freeze:
      return [usage, stop];
    case ILifelineType.ExtraTime: {
      const seconds = Number(question.Duration || form.CompletionDuration || 0);
      // Counts from the old deadline, not from now, so the time still left is kept. With 30
      // seconds, a deadline of 12:00:10 becomes 12:00:40.5. If there is no deadline, or the
      // duration is zero or not a number, the deadline stays as it is.
      const later = deadline && seconds > 0 && new Date(deadline.getTime() + seconds * 1000 + 500);
      return [usage, !!later && a.setQuestionDeadline.trigger(later)];
    }
    case ILifelineType.FiftyFiftyChance: {
      const { Options: removed } = result;
      if (!removed?.length) return usage;
      // Works out the remaining options here because `removeOptions` is only returned below. If B
      // and D are removed from A to D, the announcement lists "A, C".
      const left = withoutOptions([question], removed)?.[0]?.QuestionOptions ?? [];
      announceAfterLoader(`${t('quiz_options_left')}: ${left.map(({ Description }) => Description).join(', ')}`);
      return [usage, removeOptions.trigger(removed)];
    }
    case ILifelineType.DoubleChoiceAnswer:
      if (!secondAnswerLifeline) return usage;
      // The waiting lifeline is cleared before the result is handled, and `concat` keeps that
      // order.
      return concat(from([usage, setSecondAnswerLifeline.trigger(null)]), handleResult(result, api));
    default:
      return null;
  }
});

/** Stops waiting for a second answer, and goes on after the first one. */
export function skipSecondAnswer(info: PlayInfo, { QuestionId }: FormQuestion): ActionRecord[] {
  const step = nextStep('answered', info, undefined);
  // `carryOut` compares these values with the state and drops the step if the question or the sent
  // answer has changed by then.
  const after = { questionId: QuestionId, answer: info.sentAnswer };
  return [setSecondAnswerLifeline.trigger(null), takeStep.trigger({ step, after })];
}

/** Returns what follows once the user has read why a lifeline was refused. */
function afterRefusal(code: ApiError['ErrorCode'], info: PlayInfo): ActionRecord[] {
  // A pending second answer comes first, whatever the code: the run goes on from the first answer.
  // Otherwise, only the codes in `outOfSyncCodes` reload the run, and an empty list leaves the
  // question as it is.
  const { secondAnswerLifeline, formDetail: form } = info;
  const question = activeQuestion(info);
  if (secondAnswerLifeline && question) return skipSecondAnswer(info, question);
  return form && outOfSyncCodes.includes(String(code)) ? reloadRun(form) : [];
}

const showRefusal = onRefused(
  a.useFormLifelines,
  ({ ErrorCode, ErrorMessages }, { screen, state }: EpicApi<PlayState>) => {
    const reason = [t('dialog_error_occurred'), ...(ErrorMessages ?? [])].join('\n');
    // The follow-up is chosen when the refusal arrives, but sent only from the dialog's callback,
    // so the question doesn't change while the user reads the reason.
    const next = afterRefusal(ErrorCode, state.currentInfo);
    return afterPress((send) => createCustomDialog(ErrorCode, reason, () => next.forEach(send), screen));
  },
);

/** The lifeline may have been used and paid for. The question shows its effect when it is loaded again. */
const reloadAfterFailure = onUnknownOutcome(a.useFormLifelines, ({ screen, state }: EpicApi<PlayState>) => {
  const { formDetail: form } = state.currentInfo;
  if (!form) return null;
  // The lifeline may have added time.
  const stop = [setSecondAnswerLifeline.trigger(null), a.setQuestionDeadline.trigger(null)];
  const question = afterPress((send) =>
    screen.showAlert({
      text: 'sent_unknown',
      icon: 'warning',
      onPress: () => reloadRun(form).forEach(send),
    }),
  );
  // The clock stops before the alert appears, so the old deadline can't run out while the alert is
  // open.
  return concat(from(stop), question);
});

export const lifelineEpics = [sendSecondAnswer, applyLifeline, showRefusal, reloadAfterFailure];
