import { isSameId } from '#/data/core';
import { IQuestionUType } from '#/data/form';
import type { FormQuestion, Id } from '#/data/records';

const idsOf = (question: FormQuestion) => (question.QuestionOptions ?? []).map((option) => option.QuestionOptionId);

export const holds = (ids: readonly Id[] | null | undefined, id: Id) => !!ids?.some((one) => isSameId(one, id));

/** Returns the answer that a question has from the start: the current order, or the lowest value. */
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

/**
 * Returns the choice after a press on an option. In multiple choice, the newest comes first; a second press removes it.
 */
export function choose(question: FormQuestion, chosen: readonly Id[], id: Id): Id[] {
  if (!question.IsMultiple) return [id];
  return holds(chosen, id) ? chosen.filter((one) => !isSameId(one, id)) : [id, ...chosen];
}

/** Returns the positions of the chosen options in the order of choosing, such as "3 - 1". */
export function chosenPositions(question: FormQuestion, chosen: readonly Id[]): string {
  const positions = chosen.map((id) => idsOf(question).findIndex((one) => isSameId(one, id)) + 1);
  return positions.filter(Boolean).reverse().join(' - ');
}

/** Returns the chosen value of a scale, or 0. */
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

export function markOf(id: Id, chosen: readonly Id[], { correctOptionIds, isCorrect }: Result): Mark {
  if (holds(correctOptionIds, id)) return 'right';
  if (!holds(chosen, id)) return null;
  return isCorrect === true ? 'right' : isCorrect === false ? 'wrong' : 'chosen';
}
