import type { FormQuestion, Id } from '#/data/records';

/** The props of all kinds of answers. The parent keeps the choice. */
export interface AnswerProps {
  question: FormQuestion;
  chosen: readonly Id[];
  onChoose: (optionIds: Id[]) => void;
}
