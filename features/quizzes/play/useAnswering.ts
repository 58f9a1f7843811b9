import { useMemo } from 'react';
import { hasActionStatuses, isSameId, type RequestOrRootType, useScreenStore } from '#/data/core';
import { IFormUType, ILifelineType } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Form, FormAnswer, FormLifeline, FormQuestion, Id } from '#/data/records';
import { isOver } from './duel/game';
import { skipSecondAnswer } from './epics/lifelineEpics';
import { chooseSecondAnswer, endGame, setSecondAnswerLifeline } from './playActions';
import type { PlayInfo, PlayState } from './playSlices';
import { activeQuestion, isLive } from './runRules';

/** Returns the form of a question, or null if the question can't be answered any more. */
export function formOpenFor({ QuestionId }: Pick<FormQuestion, 'QuestionId'>, info: PlayInfo): Form | null {
  const { formDetail: form, sentAnswer } = info;
  // The result of the answer would replace the alert about the end.
  if (isLive(form) && isOver()) return null;
  const isActive = isSameId(activeQuestion(info)?.QuestionId, QuestionId);
  return isActive && !isSameId(sentAnswer?.QuestionId, QuestionId) ? form : null;
}

/**
 * Sends answers, passes and lifelines. Each belongs to one question, and the store tells whether that is still open:
 * what the user sees may be out of date.
 */
export function useAnswering() {
  const store = useScreenStore<PlayState>();
  return useMemo(() => {
    const isSending = (...requests: RequestOrRootType[]) =>
      hasActionStatuses(store.getState().currentInfo.actionStatuses, requests);
    // On iOS, presses get through the loader. After an answer, a lifeline still being sent would change the next
    // question.
    const openFor = (question: FormQuestion) =>
      isSending(a.useFormLifelines) ? null : formOpenFor(question, store.getState().currentInfo);
    const send = (question: FormQuestion, answer: Pick<FormAnswer, 'AnswerType' | 'OptionIds' | 'Answer'>) => {
      const form = openFor(question);
      if (!form) return;
      const payload = { FormId: form.FormId, QuestionId: question.QuestionId, ...answer };
      store.dispatchToSlice(a.answerQuestion.trigger(payload, { for: question.QuestionId }));
    };

    return {
      answer: (question: FormQuestion, OptionIds: Id[]) => send(question, { AnswerType: 'ANS', OptionIds }),
      answerWithText: (question: FormQuestion, Answer: string) =>
        send(question, { AnswerType: 'ANS', OptionIds: [], Answer }),
      /** Called when the time is up; in a duel, when that of the last question is. Only quizzes go on by themselves. */
      pass(question: FormQuestion) {
        const info = store.getState().currentInfo;
        const { formDetail, secondAnswerLifeline } = info;
        if (secondAnswerLifeline) skipSecondAnswer(info, question).forEach(store.dispatchToSlice);
        else if (formDetail?.FormUType === IFormUType.Quiz) send(question, { AnswerType: 'PSS', OptionIds: [] });
        if (formDetail?.FormUType === IFormUType.Duello) store.set(endGame, 'timeUp');
      },
      answerAgain(optionIds: Id[]) {
        if (!isSending(a.useFormLifelines)) store.set(chooseSecondAnswer, optionIds);
      },
      spendLifeline(lifeline: FormLifeline, question: FormQuestion, isWrong: boolean) {
        const { formDetail } = store.getState().currentInfo;
        if (!formDetail || isSending(a.useFormLifelines, a.answerQuestion)) return;
        if (lifeline.LifelineType === ILifelineType.DoubleChoiceAnswer && isWrong) {
          store.set(setSecondAnswerLifeline, lifeline);
          return;
        }
        const options =
          lifeline.LifelineType === ILifelineType.FiftyFiftyChance ? (question.QuestionOptions ?? []) : [];
        const use = {
          FormId: formDetail.FormId,
          FormLifeLineId: lifeline.FormLifelineId,
          QuestionId: question.QuestionId,
        };
        const FormOptionIds = options.map((option) => option.QuestionOptionId);
        store.dispatchToSlice(a.useFormLifelines.trigger({ ...use, FormOptionIds }));
      },
    };
  }, [store]);
}
