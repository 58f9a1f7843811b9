import { isSameId } from '#/data/core';
import { IFormUType, IQuestionUType } from '#/data/form';
import type { DateTimeText, Form, FormQuestion, FormQuestionPartyStat, Id } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { isEndless } from '#/ui-kit/texts/dateText';

/** The state of a run, which is one attempt at a form. */
export interface RunInfo {
  formDetail: Form | null;
  questions: FormQuestion[] | null;
  activeQuestionIndex: number;
}

// Added to every deadline. Without it, the clock would start one second short.
const graceMs = 500;

const liveKinds: readonly (string | undefined)[] = [IFormUType.Duello, IFormUType.RealTime];

/** True for duels and live quizzes, in which all players get each question at the same time. */
export const isLive = (form: Partial<Form> | null | undefined) => liveKinds.includes(form?.FormUType);

/** True if the server sends one question at a time, so that only the current one is known. */
export const isOneByOne = (form: Form | null) => form?.FormMechanism === 'SQAO' || isLive(form);

export function activeQuestion({ formDetail, questions, activeQuestionIndex }: RunInfo): FormQuestion | null {
  return (!isOneByOne(formDetail) && questions?.[activeQuestionIndex]) || (questions?.[0] ?? null);
}

/** Returns how many questions the form has, even if fewer are known. */
export function questionCount({ formDetail, questions, activeQuestionIndex }: RunInfo): number {
  const known = isOneByOne(formDetail) ? 0 : (questions?.length ?? 0);
  return Math.max(known, Number(formDetail?.QuestionCount ?? 0), activeQuestionIndex + 1);
}

/** If questions come one by one, only the form tells how many there are. */
export const isCountKnown = ({ formDetail }: RunInfo): boolean =>
  !!formDetail && (!!formDetail.QuestionCount || !isOneByOne(formDetail));

/** Returns how many questions were answered before a quiz was resumed. The server then only sends the open ones. */
export function answeredBefore(info: RunInfo): number {
  if (!info.questions || isOneByOne(info.formDetail)) return 0;
  // When the time is up, no question is open any more. A user who was playing stays where they were.
  if (!info.questions.length && info.activeQuestionIndex) return 0;
  return questionCount(info) - Math.max(info.questions.length, 1);
}

export function isLastQuestion(info: RunInfo): boolean {
  const isListOver = !isOneByOne(info.formDetail) && info.activeQuestionIndex + 1 >= (info.questions?.length ?? 0);
  return isListOver || !!activeQuestion(info)?.IsLastQuestion;
}

/**
 * Also true until the form's `Stat` has loaded. Otherwise, leaving would complete the form, and the user would lose the
 * runs.
 */
export function hasRunsLeft(form: Form | null): boolean {
  const runs = Number(form?.MaxInstanceCount ?? 0);
  return runs > 1 && (form?.Stat?.Instance ?? 0) < runs;
}

/** .NET servers may send the year 9999 for what hasn't begun. It then begins now. */
function deadlineAfter(start: DateTimeText | null | undefined, seconds: number, now: number): Date {
  const startTime = start && !isEndless(start) ? Date.parse(start) : now;
  return new Date(startTime + seconds * 1000 + graceMs);
}

/** Returns when the whole run ends, or null without a limit. */
export function formDeadline(form: Form | null, now = serverNow()): Date | null {
  const seconds = Number(form?.CompletionDuration ?? 0);
  if (!(seconds > 0)) return null;
  return deadlineAfter(form?.Stat?.StartTime, seconds, now);
}

/** Returns when a question's time ends: its own, or else that of the form. */
export function questionDeadline(
  question: FormQuestion | undefined,
  form: Form | null,
  now = serverNow(),
): Date | null {
  const seconds = Number(question?.Duration ?? 0);
  if (!(seconds > 0)) return formDeadline(form, now);
  const deadline = deadlineAfter(question?.StartTime, seconds, now);
  // The time is already over. The countdown ends when less than a second is left, so its alert appears at once.
  return deadline.getTime() < now ? new Date(now + 1000) : deadline;
}

/** Countdowns end when less than a second is left. */
export const isTimeUp = (deadline: Date | null | undefined): boolean =>
  !!deadline && deadline.getTime() - serverNow() < 1000;

const typesWithButton: readonly (string | undefined)[] = [
  'FCHO',
  IQuestionUType.FreeText,
  IQuestionUType.Info,
  IQuestionUType.Ranking,
  IQuestionUType.RankingChoice,
  IQuestionUType.Rating,
  IQuestionUType.SingleNetPromoterScore,
];

/** True if pressing an option sends the answer. */
export const isAnsweredByPress = (question: FormQuestion) =>
  !question.IsMultiple && !typesWithButton.includes(question.QuestionUType);

/** Returns the earlier answer to a question of a survey that is resumed. */
export function savedAnswer(form: Form | null, question: FormQuestion | null): FormQuestionPartyStat | undefined {
  if (form?.FormUType !== IFormUType.Survey || !question) return undefined;
  return form.Stat?.FormQuestionPartyStats?.find((one) => isSameId(one.QuestionId, question.QuestionId));
}

export function savedOptionIds(saved: FormQuestionPartyStat | undefined): Id[] {
  return (saved?.FormOptionPartyStats ?? []).flatMap(({ QuestionOptionId }) => QuestionOptionId ?? []);
}
