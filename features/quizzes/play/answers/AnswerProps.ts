import type { FormQuestion, Id } from '#/data/records';

/** What every way of answering gets. The choice belongs to whoever shows the question. */
export interface AnswerProps {
  question: FormQuestion;
  chosen: readonly Id[];
  onChoose: (optionIds: Id[]) => void;
}
