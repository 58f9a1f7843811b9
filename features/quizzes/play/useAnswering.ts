import { useMemo } from 'react';
import { hasActionStatuses, isSameId, usePageStore } from '#/data/core';
import { IFormUType, ILifelineType } from '#/data/form';
import { myMechanicAction as a } from '#/data/mechanic';
import type { FormAnswer, FormLifeline, FormQuestion, Id } from '#/data/records';
import { armLifeline, pickAgain } from './playActions';
import type { PlayState } from './playSlices';
import { activeQuestion } from './runRules';

const meta = { name: 'currentInfo' };

/**
 * Sends answers, passes and lifelines. Each is meant for one question: what the store holds at that moment decides
 * whether it may still go out, not what was drawn when somebody pressed.
 */
export function useAnswering() {
  const store = usePageStore<PlayState>();
  return useMemo(() => {
    const openFor = ({ QuestionId }: FormQuestion) => {
      const info = store.getState().currentInfo;
      const isActive = isSameId(activeQuestion(info)?.QuestionId, QuestionId);
      return isActive && !isSameId(info.sentAnswer?.QuestionId, QuestionId) ? info.formDetail : null;
    };
    const send = (question: FormQuestion, answer: Pick<FormAnswer, 'AnswerType' | 'OptionIds' | 'Answer'>) => {
      const form = openFor(question);
      if (!form) return;
      store.dispatch(
        a.answerQuestion.trigger(
          { FormId: form.FormId, QuestionId: question.QuestionId, ...answer },
          { ...meta, for: question.QuestionId },
        ),
      );
    };
    const isLifelineUsed = () => hasActionStatuses(store.getState().currentInfo.actionStatuses, [a.useFormLifelines]);

    return {
      answer: (question: FormQuestion, OptionIds: Id[]) => send(question, { AnswerType: 'ANS', OptionIds }),
      answerInWords: (question: FormQuestion, Answer: string) =>
        send(question, { AnswerType: 'ANS', OptionIds: [], Answer }),
      /** The time is over. Only quizzes go on by themselves. */
      pass(question: FormQuestion) {
        const { formDetail } = store.getState().currentInfo;
        if (formDetail?.FormUType === IFormUType.Quiz) send(question, { AnswerType: 'PSS', OptionIds: [] });
      },
      answerAgain(optionIds: Id[]) {
        if (!isLifelineUsed()) store.dispatch(pickAgain.trigger(optionIds, meta));
      },
      spend(lifeline: FormLifeline, question: FormQuestion, isWrong: boolean) {
        const { formDetail } = store.getState().currentInfo;
        if (!formDetail || isLifelineUsed()) return;
        if (lifeline.LifelineType === ILifelineType.DoubleChoiceAnswer && isWrong) {
          store.dispatch(armLifeline.trigger(lifeline, meta));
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
        store.dispatch(a.useFormLifelines.trigger({ ...use, FormOptionIds }, meta));
      },
    };
  }, [store]);
}
