import { isSameId } from '#/data/core';
import { IQuestionUType } from '#/data/form';
import type { FormQuestion, Id } from '#/data/records';

const idsOf = (question: FormQuestion) => (question.QuestionOptions ?? []).map((option) => option.QuestionOptionId);

export const holds = (ids: readonly Id[] | null | undefined, id: Id) => !!ids?.some((one) => isSameId(one, id));

/** What counts as chosen before anybody has touched the question: the order as it stands, the lowest value. */
export function firstChoice(question: FormQuestion): Id[] {
  switch (question.QuestionUType) {
    case IQuestionUType.Ranking:
    case IQuestionUType.RankingChoice:
      return idsOf(question);
    case IQuestionUType.Rating:
    case IQuestionUType.SingleNetPromoterScore:
      return idsOf(question).slice(0, 1);
    default:
      return [];
  }
}

/** After a press on an option. Of several the newest stands first, and a second press takes one back. */
export function choose(question: FormQuestion, chosen: readonly Id[], id: Id): Id[] {
  if (!question.IsMultiple) return [id];
  return holds(chosen, id) ? chosen.filter((one) => !isSameId(one, id)) : [id, ...chosen];
}

/** "3 - 1": the positions of what was chosen, in the order of choosing. */
export function chosenPositions(question: FormQuestion, chosen: readonly Id[]): string {
  const positions = chosen.map((id) => idsOf(question).findIndex((one) => isSameId(one, id)) + 1);
  return positions.filter(Boolean).reverse().join(' - ');
}

/** The value of a scale that stands for a choice; 0 without one. */
export function valueOf(question: FormQuestion, chosen: readonly Id[]): number {
  return idsOf(question).findIndex((id) => holds(chosen, id)) + 1;
}

export function choiceOf(question: FormQuestion, value: number): Id[] {
  return idsOf(question).slice(value - 1, value);
}

export type Mark = 'right' | 'wrong' | 'chosen' | null;

export interface Result {
  correctOptionIds?: readonly Id[] | null;
  isCorrect?: boolean | null;
}

/** How an option is drawn. */
export function markOf(id: Id, chosen: readonly Id[], { correctOptionIds, isCorrect }: Result): Mark {
  if (holds(correctOptionIds, id)) return 'right';
  if (!holds(chosen, id)) return null;
  return isCorrect === true ? 'right' : isCorrect === false ? 'wrong' : 'chosen';
}
