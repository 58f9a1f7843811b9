import { isSameId } from '#/data/core';
import { IFormUType, ILifelineType, IQuestionUType } from '#/data/form';
import type { Form, FormLifeline, FormLifelineUsage, FormQuestion, Id } from '#/data/records';
import { activeQuestion, type RunInfo } from './runRules';

const { FiftyFiftyChance, DoubleChoiceAnswer, ExtraTime, Freeze } = ILifelineType;
const formsWithLifelines: readonly (string | undefined)[] = [
  IFormUType.Quiz,
  IFormUType.Education,
  IFormUType.WantsToBeAMillionaire,
];

/** Returns the available lifelines. None until it is known how often each can still be used. */
export function lifelinesOf(form: Form | null, usage: FormLifelineUsage | null): FormLifeline[] {
  const isOffered = formsWithLifelines.includes(form?.FormUType) && form?.HasLifeline && usage?.LifelineDetails?.length;
  return isOffered ? (form.FormLifelines ?? []) : [];
}

export function usesLeft({ FormLifelineId }: FormLifeline, usage: FormLifelineUsage | null): number {
  const detail = usage?.LifelineDetails?.find((one) => isSameId(one.FormLifelineId, FormLifelineId));
  return detail?.AvailableCount ?? 0;
}

interface Moment {
  form: Form | null;
  usage: FormLifelineUsage | null;
  question: FormQuestion | null;
  /** Null until the question is answered. */
  isCorrect: boolean | null;
}

export function isUsable(lifeline: FormLifeline, { form, usage, question, isCorrect }: Moment): boolean {
  const type = lifeline.LifelineType;
  // Some servers send numbers as texts, which "+" would join.
  const cost = Number(lifeline.Score ?? 0) + Number(usage?.TotalUsedLifelineScore ?? 0);
  if (usesLeft(lifeline, usage) <= 0 || cost > (form?.LifelineScore ?? 0)) return false;
  if (type === DoubleChoiceAnswer ? isCorrect === null : isCorrect !== null) return false;
  if (!question) return true;
  if (question.OptionType === 'PLR' && (type === FiftyFiftyChance || type === DoubleChoiceAnswer)) return false;
  if (question.QuestionUType === IQuestionUType.SingleChoice) return !question.IsMultiple;
  return type === ExtraTime || type === Freeze;
}

/** True if a lifeline lets the user answer the current question again after a wrong answer. */
export function canAnswerAgain(info: RunInfo & { formLifelines: FormLifelineUsage | null }): boolean {
  const { formDetail: form, formLifelines: usage } = info;
  const moment = { form, usage, question: activeQuestion(info), isCorrect: false };
  return lifelinesOf(form, usage).some((one) => one.LifelineType === DoubleChoiceAnswer && isUsable(one, moment));
}

/** Returns the questions without the options that a lifeline has removed. */
export function withoutOptions(questions: FormQuestion[] | null, removed: readonly Id[]): FormQuestion[] | null {
  const isRemoved = (id: Id) => removed.some((one) => isSameId(one, id));
  return (
    questions?.map((question) => ({
      ...question,
      QuestionOptions: question.QuestionOptions?.filter((option) => !isRemoved(option.QuestionOptionId)),
    })) ?? null
  );
}
