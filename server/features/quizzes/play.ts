import type { FormAnswerResult, FormQuestion, QuestionMedia } from '#/data/records';
import { timeText } from '../../world/clock';
import { book, remaining } from '../../world/ledger';
import type { Person } from '../../world/people';
import { localized } from '../../world/texts';
import type { World } from '../../world/World';
import { completeTasks } from '../missions/progress';
import {
  bookRun,
  lifelineScore,
  pointsPerAnswer,
  pointsIn,
  questionsOf,
  correctCount,
  type Run,
  runOf,
  runsOf,
} from './forms';
import type { FormPlan } from './formSeeds';
import type { QuestionPlan } from './questionBank';

// An answer that was given in time may arrive this much later.
const graceMs = 3000;

/** Has either a code for which the app has a text, or a reason that the app shows. */
export interface Refused {
  code: string;
  reason?: string;
}
const refuse = (code: string, reason?: string): Refused => ({ code, reason });

/** Returns null on success, or else the code of the refusal. Joining a running form again changes nothing. */
export function join(world: World, form: FormPlan, person: Person): string | null {
  const now = world.clock.now();
  const former = runOf(world, form, person.uid);
  if (form.parties && !form.parties.includes(person.uid)) return '9001';
  if (now < form.begin) return '9003';
  if (now >= form.end) return '9002';
  if (former?.status === 'CON') return null;
  if (former && former.number >= form.runs) return '9004';
  if (former?.status === 'FIN') return '9008';
  runsOf(world).set(`${form.id} ${person.uid}`, {
    formId: form.id,
    uid: person.uid,
    number: (former?.number ?? 0) + 1,
    status: 'CON',
    start: now,
    answers: new Map(),
    streak: 0,
    dueAt: new Map(),
    lifelines: [],
    removedOptions: new Set(),
    replacedQuestions: new Map(),
    paidBefore: former ? pointsIn(former) : 0,
  });
  return null;
}

const optionId = (question: QuestionPlan, position: number) => `${question.id}-${position + 1}`;
export const rightOptions = (question: QuestionPlan) => question.right?.map((at) => optionId(question, at)) ?? [];

/** Returns the questions that are still open. A survey returns all, since its answers can be changed. */
export function openQuestions(world: World, form: FormPlan, uid: string, base: string): FormQuestion[] {
  const run = runOf(world, form, uid);
  if (!run || run.status !== 'CON') return [];
  const now = world.clock.now();
  const isSurvey = form.kind === 'SRVY';
  const all = questionsOf(form, run);
  const open = isSurvey ? all : all.filter((question) => !run.answers.has(question.id));
  const visible = form.mechanism === 'SQAO' ? open.slice(0, 1) : open;
  return visible.map((question) => {
    const ms = question.duration * 1000;
    const due = run.dueAt.get(question.id) ?? (ms ? now + ms : Infinity);
    run.dueAt.set(question.id, due);
    const position = all.indexOf(question);
    return {
      QuestionId: question.id,
      QuestionUType: question.kind,
      OptionType: question.optionType ?? null,
      IsMultiple: question.isMultiple ?? false,
      IsLastQuestion: position === all.length - 1,
      Ordinal: position + 1,
      // Lifelines can extend or remove the time limit, also for users who close the quiz and return.
      Duration: due < Infinity ? question.duration : 0,
      StartTime: due < Infinity ? timeText(due - ms) : null,
      Description: question.text,
      AnswerLength: 250,
      OptionCount: question.optionCount ?? question.options.length,
      QuestionOptions: question.options
        .map((Description, at) => ({ QuestionOptionId: optionId(question, at), QuestionId: question.id, Description }))
        .filter(({ QuestionOptionId }) => !run.removedOptions.has(QuestionOptionId)),
      QuestionMedias: question.media ? [mediaOf(question.media, base)] : [],
    };
  });
}

/** Sounds and videos need a full address. The app only completes those of pictures. */
const mediaOf = (media: QuestionMedia, base: string): QuestionMedia =>
  media.MediaType === 'IMG' ? media : { ...media, MediaUrl: base + media.MediaUrl };

/** Returns when the time for the run is up. */
export const endOf = (form: FormPlan, run: Run) =>
  Math.min(form.end, form.duration ? run.start + form.duration * 1000 : Infinity);

/** Returns the run's status by the form's rule, which can decide the run before the last question. */
export function statusByRule(form: FormPlan, run: Run, now: number): 'CON' | 'CMP' | 'FLR' {
  const isAnswered = run.answers.size === form.questions.length;
  const { FormTheory, TheoryType, TheoryValue = 0 } = form.rule ?? {};
  if (!TheoryValue) return isAnswered ? 'CMP' : 'CON';
  const right = correctCount(run);
  if (TheoryType === 'SCR' || (TheoryType === 'CNT' && FormTheory === 'WWS')) {
    const value = TheoryType === 'SCR' ? right * pointsPerAnswer : right;
    return value >= TheoryValue ? 'CMP' : isAnswered ? 'FLR' : 'CON';
  }
  const wrong = [...run.answers.values()].filter((answer) => answer.isRight === false).length;
  const value = TheoryType === 'CNT' ? wrong : (now - run.start) / 1000;
  return value >= TheoryValue ? 'FLR' : isAnswered ? 'CMP' : 'CON';
}

interface Given {
  QuestionId?: unknown;
  AnswerType?: string;
  OptionIds?: unknown[];
  Answer?: string;
}

/** The order of the options only matters in ranking questions. */
function isRightChoice(question: QuestionPlan, optionIds: readonly string[]): boolean | null {
  if (!question.right) return null;
  const inOrder = (ids: readonly string[]) => (question.kind === 'RANK' ? ids : [...ids].sort()).join();
  return inOrder(optionIds) === inOrder(rightOptions(question));
}

export function answer(world: World, form: FormPlan, uid: string, given: Given): Refused | FormAnswerResult {
  const run = runOf(world, form, uid);
  const question = run && questionsOf(form, run).find((one) => String(one.id) === String(given.QuestionId));
  if (!run) return refuse('9113');
  if (run.status !== 'CON') return refuse('9112');
  if (!question || (run.answers.has(question.id) && form.kind !== 'SRVY')) return refuse('9114');

  const now = world.clock.now();
  const isTooLate = now > endOf(form, run) + graceMs || now > (run.dueAt.get(question.id) ?? Infinity) + graceMs;
  const isPass = given.AnswerType === 'PSS' || isTooLate;
  const optionIds = isPass ? [] : (given.OptionIds ?? []).map(String);
  const isRight = isPass && question.right ? false : isRightChoice(question, optionIds);
  run.answers.set(question.id, { optionIds, text: isPass ? '' : (given.Answer ?? ''), isRight });
  run.streak = isRight ? run.streak + 1 : 0;
  return {
    ...resultOf(world, form, run, question),
    // Keep the solution secret while the user can answer again.
    CorrectOptions: isRight === false && canAnswerAgain(form, run) ? [] : rightOptions(question),
    QuestionStatus: isPass ? 'EXP' : 'CMP',
  };
}

/** Returns the result of an answer. Ends the run after the last question, or as soon as it has failed. */
function resultOf(world: World, form: FormPlan, run: Run, question: QuestionPlan): FormAnswerResult {
  const now = world.clock.now();
  const isOver = run.answers.size === form.questions.length;
  const status = !isOver && now >= endOf(form, run) ? 'FLR' : statusByRule(form, run, now);
  if (isOver || status === 'FLR') end(world, form, run, status);
  const isRight = run.answers.get(question.id)?.isRight ?? null;
  return {
    QuestionId: question.id,
    IsCorrect: isRight,
    Prizes: isRight ? [{ PrizeValue: pointsPerAnswer }] : [],
    SequenceAnswerCount: run.streak,
    FormPartyStatStatus: isOver ? run.status : status,
  };
}

/** Ends a run and pays its points. If the user has passed, it also counts in missions that contain the form. */
export function end(world: World, form: FormPlan, run: Run, status: string): void {
  // The question of the day can't be repeated, so it is closed at once.
  run.status = form.kind === 'DLYQ' ? 'FIN' : status;
  run.end = Math.min(world.clock.now(), endOf(form, run) + graceMs);
  bookRun(world, form, run);
  if (status === 'FLR') return;
  const today = new Date(run.end).getDay();
  completeTasks(world, run.uid, (task) =>
    form.kind === 'DLYQ'
      ? task.weekday === today && correctCount(run) > 0
      : Boolean(task.behaviours?.some((one) => one.FormId === form.id)),
  );
}

/** Completes a run with all answers correct. Returns null, or the code of the refusal. */
export function playThrough(world: World, form: FormPlan, person: Person): string | null {
  const refusal = join(world, form, person);
  const run = runOf(world, form, person.uid);
  if (refusal || !run) return refusal;
  for (const question of questionsOf(form, run)) {
    answer(world, form, person.uid, { QuestionId: question.id, OptionIds: rightOptions(question) });
  }
  return null;
}

/** Closes a run, after which the user can't play again. A failed run stays failed and can be repeated. */
export function complete(world: World, form: FormPlan, uid: string): void {
  const run = runOf(world, form, uid);
  if (!run) return;
  if (run.status === 'CON') end(world, form, run, statusByRule(form, run, world.clock.now()) === 'CMP' ? 'CMP' : 'FLR');
  if (run.status === 'CMP') run.status = 'FIN';
}

export function lifelineUsage(form: FormPlan, run: Run | undefined) {
  const used = run?.lifelines ?? [];
  const scoreOf = (id: number) => form.lifelines.find((one) => one.FormLifelineId === id)?.Score ?? 0;
  return {
    TotalUsedLifelineScore: used.reduce((sum, id) => sum + scoreOf(id), 0),
    TotalUsedLifelineCount: used.length,
    LifelineDetails: form.lifelines.map(({ FormLifelineId, LifelineType, UseCount = 0 }) => ({
      FormLifelineId,
      LifelineType,
      AvailableCount: UseCount - used.filter((id) => id === FormLifelineId).length,
    })),
  };
}

function canAnswerAgain(form: FormPlan, run: Run): boolean {
  const { LifelineDetails, TotalUsedLifelineScore } = lifelineUsage(form, run);
  const lifeline = form.lifelines.find((one) => one.LifelineType === 'DCA');
  const isLeft = LifelineDetails.some((one) => one.LifelineType === 'DCA' && one.AvailableCount > 0);
  return run.status === 'CON' && isLeft && TotalUsedLifelineScore + (lifeline?.Score ?? 0) <= lifelineScore;
}

const notEnoughPoints = localized(
  'Bu joker için yeterli puanın yok.',
  'You do not have enough points for this lifeline.',
);

export function spendLifeline(
  world: World,
  form: FormPlan,
  uid: string,
  use: { lifeline: string; question: string; optionIds: readonly string[] },
): Refused | FormAnswerResult {
  const run = runOf(world, form, uid);
  const lifeline = form.lifelines.find((one) => String(one.FormLifelineId) === use.lifeline);
  const question = run && questionsOf(form, run).find((one) => String(one.id) === use.question);
  if (!run || run.status !== 'CON' || !lifeline || !question) return refuse('9114');
  const type = lifeline.LifelineType;
  const before = run.answers.get(question.id);
  const { LifelineDetails, TotalUsedLifelineScore } = lifelineUsage(form, run);
  const isLeft = LifelineDetails.some(
    (one) => one.FormLifelineId === lifeline.FormLifelineId && one.AvailableCount > 0,
  );
  if (!isLeft || (type === 'DCA' ? !before : before)) return refuse('9114');
  const Score = lifeline.Score ?? 0;
  if (TotalUsedLifelineScore + Score > lifelineScore || remaining(world, uid).points < Score) {
    return refuse('', notEnoughPoints);
  }

  const basis = { QuestionId: question.id, LifelineType: type, FormPartyStatStatus: run.status };
  const spare = form.replacements?.find((one) => ![...run.replacedQuestions.values()].includes(one));
  if (type === 'CNQ' && !spare) return refuse('9114');
  // A correct answer stands, and the lifeline isn't used up.
  if (type === 'DCA' && before?.isRight !== false) return basis;

  run.lifelines.push(Number(lifeline.FormLifelineId));
  if (Score) book(world, { uid, score: 'points', amount: -Score, kind: 'Form', text: lifeline.Name ?? form.name });
  switch (type) {
    case 'FFC': {
      const wrong = question.options.flatMap((_, at) => (question.right?.includes(at) ? [] : [optionId(question, at)]));
      const Options = wrong.slice(0, Math.floor(question.options.length / 2));
      Options.forEach((id) => run.removedOptions.add(id));
      return { ...basis, Options };
    }
    case 'EXT': {
      const due = run.dueAt.get(question.id);
      if (due) run.dueAt.set(question.id, due + question.duration * 1000);
      return basis;
    }
    case 'CNQ':
      if (spare) run.replacedQuestions.set(questionsOf(form, run).indexOf(question), spare);
      return basis;
    case 'FRZ':
      run.dueAt.set(question.id, Infinity);
      return basis;
    case 'SKQ':
      // A skipped question counts as correct, as the app shows it.
      run.answers.set(question.id, { optionIds: [], text: '', isRight: true });
      return { ...basis, ...resultOf(world, form, run, question), CorrectOptions: rightOptions(question) };
    default: {
      const isRight = isRightChoice(question, use.optionIds);
      run.answers.set(question.id, { optionIds: [...use.optionIds], text: '', isRight });
      run.streak = isRight ? 1 : 0;
      return { ...basis, ...resultOf(world, form, run, question), CorrectOptions: rightOptions(question) };
    }
  }
}
