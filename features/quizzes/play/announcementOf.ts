import { isSameId } from '#/data/core';
import { IFormUType } from '#/data/form';
import type { FormQuestion } from '#/data/records';
import { t } from '#/ui-kit/texts';
import type { PlayInfo } from './playSlices';
import { activeQuestion, answeredBefore, isCountKnown, isLastQuestion, isOneByOne, questionCount } from './runRules';

/** Returns whether a question was answered correctly, or null if that isn't known yet. */
export function resultAt({ correctIndexes, wrongIndexes }: PlayInfo, index: number): boolean | null {
  return correctIndexes.includes(index) ? true : wrongIndexes.includes(index) ? false : null;
}

/** A duel only names the correct options. In other forms, these may still be those of the previous question. */
function resultOfDuel({ formDetail, correctIds, sentAnswer }: PlayInfo, { QuestionId }: FormQuestion): boolean | null {
  if (formDetail?.FormUType !== IFormUType.Duello || !correctIds?.length) return null;
  if (!sentAnswer || !isSameId(sentAnswer.QuestionId, QuestionId)) return null;
  return !!sentAnswer.OptionIds?.some((id) => correctIds.some((one) => isSameId(one, id)));
}

/** Returns what screen readers announce: the result of the answer, or the next question. */
export function announcementOf(info: PlayInfo): { result?: string; question?: string } {
  const { formDetail: form, activeQuestionIndex: index } = info;
  const question = activeQuestion(info);
  if (!question || info.secondAnswerLifeline) return {};
  const wordFor = (result: boolean | null) =>
    result !== null && t(result ? 'quiz_answer_corrent' : 'quiz_answer_incorrent');
  // If all questions are known, the next one appears together with the result.
  const areKnown = !isOneByOne(form);
  const isCorrect = areKnown && !isLastQuestion(info) ? null : resultAt(info, index);
  const result = wordFor(isCorrect ?? resultOfDuel(info, question));
  if (result) return { result };
  const before = areKnown && wordFor(resultAt(info, index - 1));
  const number = `${t('quiz_question')} ${answeredBefore(info) + index + 1}`;
  const place = isCountKnown(info) ? `${number}/${questionCount(info)}` : number;
  return { question: [before, place, question.Description].filter(Boolean).join('. ') };
}
