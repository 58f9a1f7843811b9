import { isSameId } from '#/data/core';
import { IFormUType, IQuestionUType } from '#/data/form';
import type { Form, FormQuestion, FormQuestionPartyStat, Id } from '#/data/records';
import { serverNow } from '#/platform/serverClock';

/** What a run in play is known by. */
export interface RunInfo {
  formDetail: Form | null;
  questions: FormQuestion[] | null;
  activeQuestionIndex: number;
}

// Answers still count this long after the time that people see.
const graceMs = 500;

const liveKinds: readonly (string | undefined)[] = [IFormUType.Duello, IFormUType.RealTime];

/** Whether a form is played together with others, who get each question at the same time. */
export const isLive = (form: Partial<Form> | null | undefined) => liveKinds.includes(form?.FormUType);

/** Whether the server hands out one question after the other, so that only the current one is known. */
export const isOneByOne = (form: Form | null) => form?.FormMechanism === 'SQAO' || isLive(form);

export function activeQuestion({ formDetail, questions, activeQuestionIndex }: RunInfo): FormQuestion | null {
  return (!isOneByOne(formDetail) && questions?.[activeQuestionIndex]) || (questions?.[0] ?? null);
}

/** How many questions the form has, however many are known. */
export function questionCount({ formDetail, questions, activeQuestionIndex }: RunInfo): number {
  const known = isOneByOne(formDetail) ? 0 : (questions?.length ?? 0);
  return Math.max(known, Number(formDetail?.QuestionCount ?? 0), activeQuestionIndex + 1);
}

/** Where the questions come one by one, only the form tells how many there are. */
export const isCountKnown = ({ formDetail }: RunInfo): boolean =>
  !!formDetail && (!!formDetail.QuestionCount || !isOneByOne(formDetail));

/** Whoever comes back to a quiz gets only what is still open: how many questions the list leaves out at its start. */
export function answeredBefore(info: RunInfo): number {
  if (!info.questions || isOneByOne(info.formDetail)) return 0;
  // When the time has run out, nothing is open any more, and whoever was playing stays where they were.
  if (!info.questions.length && info.activeQuestionIndex) return 0;
  return questionCount(info) - Math.max(info.questions.length, 1);
}

export function isLastQuestion(info: RunInfo): boolean {
  const isListOver = !isOneByOne(info.formDetail) && info.activeQuestionIndex + 1 >= (info.questions?.length ?? 0);
  return isListOver || !!activeQuestion(info)?.IsLastQuestion;
}

export function hasRunsLeft(form: Form | null): boolean {
  const runs = Number(form?.MaxInstanceCount ?? 0);
  return runs > 1 && !!form?.Stat && (form.Stat.Instance ?? 0) < runs;
}

const after = (start: number, seconds: number) => new Date(start + seconds * 1000 + graceMs);

/** When the whole run is over; null without a limit. */
export function formDeadline(form: Form | null, now = serverNow()): Date | null {
  const seconds = Number(form?.CompletionDuration ?? 0);
  if (!(seconds > 0)) return null;
  return after(form?.Stat?.StartTime ? new Date(form.Stat.StartTime).getTime() : now, seconds);
}

/** When a question's time is over: its own or else that of the form. */
export function questionDeadline(
  question: FormQuestion | undefined,
  form: Form | null,
  now = serverNow(),
): Date | null {
  const seconds = Number(question?.Duration ?? 0);
  if (!(seconds > 0)) return formDeadline(form, now);
  const deadline = after(question?.StartTime ? new Date(question.StartTime).getTime() : now, seconds);
  // Whoever comes back too late still gets to see what the time was for.
  return deadline.getTime() < now ? new Date(now + 1000) : deadline;
}

const withButton: readonly (string | undefined)[] = [
  'FCHO',
  IQuestionUType.FreeText,
  IQuestionUType.Info,
  IQuestionUType.Ranking,
  IQuestionUType.RankingChoice,
  IQuestionUType.Rating,
  IQuestionUType.SingleNetPromoterScore,
];

/** Whether choosing an option already is the answer. */
export const isAnsweredByPress = (question: FormQuestion) =>
  !question.IsMultiple && !withButton.includes(question.QuestionUType);

/** Surveys can be left and taken up again: what was answered to a question before. */
export function savedAnswer(form: Form | null, question: FormQuestion | null): FormQuestionPartyStat | undefined {
  if (form?.FormUType !== IFormUType.Survey || !question) return undefined;
  return form.Stat?.FormQuestionPartyStats?.find((one) => isSameId(one.QuestionId, question.QuestionId));
}

export function savedOptionIds(saved: FormQuestionPartyStat | undefined): Id[] {
  return (saved?.FormOptionPartyStats ?? []).flatMap(({ QuestionOptionId }) => QuestionOptionId ?? []);
}
