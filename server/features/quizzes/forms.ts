import type { Form, FormAnswerResult, FormPartyStat, FormQuestion, LeaderboardEntry } from '#/data/records';
import { timeText } from '../../world/clock';
import { book } from '../../world/ledger';
import { partyOf, type Person } from '../../world/people';
import { both } from '../../world/texts';
import { part, type World } from '../../world/World';
import { completeTasks } from '../missions/progress';
import { type FormPlan, formGroups, formsOf } from './formSeeds';
import type { QuestionPlan } from './questionBank';

interface GivenAnswer {
  optionIds: string[];
  text: string;
  isRight: boolean | null;
}

/** One person's latest go at a form. */
export interface Run {
  formId: number;
  uid: string;
  number: number;
  /** "CON" under way, "CMP" all answered, "FIN" closed */
  status: string;
  start: number;
  end?: number;
  answers: Map<number, GivenAnswer>;
  inARow: number;
  /** When the question in hand was given out. */
  handedOut: Map<number, number>;
  lifelines: number[];
}

export type Runs = Map<string, Run>;

const pointsForRight = 10;

export const runOf = (world: World, form: FormPlan, uid: string): Run | undefined =>
  runsOf(world).get(`${form.id} ${uid}`);

export const findForm = (world: World, id: string | undefined): FormPlan | undefined =>
  formsOf(world).find((form) => String(form.id) === id);

export function formStatus(form: FormPlan, now: number): string {
  return now < form.end ? 'CON' : 'CMP';
}

const rightOnes = (run: Run) => [...run.answers.values()].filter((answer) => answer.isRight).length;

export const pointsIn = (run: Run): number => rightOnes(run) * pointsForRight;

function stat(form: FormPlan, run: Run, world: World): FormPartyStat {
  return {
    FormId: form.id,
    PartyUId: run.uid,
    Party: partyOf(world, run.uid),
    Status: run.status,
    Instance: run.number,
    StartTime: timeText(run.start),
    CorrectAnswer: rightOnes(run),
    AnswerCount: run.answers.size,
    Duration: Math.round(((run.end ?? world.clock.now()) - run.start) / 1000),
    FormQuestionPartyStats: [...run.answers].map(([QuestionId, answer]) => ({
      QuestionId,
      FormOptionPartyStats: answer.optionIds.length
        ? answer.optionIds.map((QuestionOptionId) => ({ QuestionOptionId, Answer: null }))
        : [{ Answer: answer.text }],
    })),
  };
}

export function formStats(world: World, form: FormPlan, uid: string): FormPartyStat[] {
  const parties = form.parties ?? [uid];
  return parties.map((party) => {
    const run = runOf(world, form, party);
    return run
      ? stat(form, run, world)
      : { FormId: form.id, PartyUId: party, Party: partyOf(world, party), Status: 'WTG' };
  });
}

export function formRecord(world: World, form: FormPlan, uid: string): Form {
  const run = runOf(world, form, uid);
  return {
    FormId: form.id,
    FormUType: form.kind,
    FormGroupId: form.groupId,
    FormDefinitionId: form.definitionId,
    ReferenceDefinitionId: form.definitionId,
    Name: form.name,
    Summary: form.summary,
    ImageUrl: `/pictures/forms/${form.id}.svg`,
    BeginTime: timeText(form.begin),
    EndTime: timeText(form.end),
    Status: formStatus(form, world.clock.now()),
    IsJoin: Boolean(run),
    CompletionDuration: form.duration,
    QuestionCount: form.questions.length,
    MaxInstanceCount: form.runs,
    ...(form.minParty ? { MinParty: form.minParty } : {}),
    ...(form.mechanism ? { FormMechanism: form.mechanism } : {}),
    ...form.rule,
    Specification: form.terms ?? null,
    StatisticPartyUType: 'USR',
    HasPrize: form.prizes.length > 0,
    HasQuestionPrize: form.kind === 'QUIZ',
    FormQuestionPrizePartyStats: run
      ? Array.from({ length: rightOnes(run) }, () => ({ PrizeValue: pointsForRight }))
      : [],
    HasPowerUp: false,
    FormPowerUps: [],
    HasLifeline: form.lifelines.length > 0,
    FormLifelines: form.lifelines,
    LifelineScore: form.lifelines.length ? 30 : 0,
    Stat: run ? stat(form, run, world) : null,
    FormParties: (form.parties ?? []).map((party) => partyOf(world, party)),
    FormQuestions: [
      {
        FormQuestionId: form.id,
        QuestionCount: form.questions.length,
        Duration: form.questions[0]?.duration,
        FormQuestionPrizes: form.kind === 'QUIZ' ? [{ PrizeType: 'SCR', PrizeValue: pointsForRight }] : [],
        QuestionGroup: {
          Name:
            formGroups.find((group) => group.FormGroupId === form.groupId)?.Name ??
            both('Genel Kültür', 'General Knowledge'),
        },
      },
    ],
    FormPrizes: form.prizes,
    FormPrizePartyStats: run
      ? form.prizes.map((prize) => ({
          FormPrizeId: prize.FormPrizeId,
          TotalValue: pointsIn(run),
        }))
      : [],
  };
}

/** Null when the person is in, or the code of the refusal. */
export function join(world: World, form: FormPlan, person: Person): string | null {
  const now = world.clock.now();
  const former = runOf(world, form, person.uid);
  if (form.parties && !form.parties.includes(person.uid)) return '9001';
  if (now < form.begin || now >= form.end) return '9010';
  if (former?.status === 'CON') return null;
  if (former && former.number >= form.runs) return '9004';
  runsOf(world).set(`${form.id} ${person.uid}`, {
    formId: form.id,
    uid: person.uid,
    number: (former?.number ?? 0) + 1,
    status: 'CON',
    start: now,
    answers: new Map(),
    inARow: 0,
    handedOut: new Map(),
    lifelines: [],
  });
  return null;
}

const optionId = (question: QuestionPlan, position: number) => `${question.id}-${position + 1}`;

/** What is still to be answered. A survey hands out everything, so that answers can be changed. */
export function openQuestions(world: World, form: FormPlan, uid: string): FormQuestion[] {
  const run = runOf(world, form, uid);
  if (!run || run.status !== 'CON') return [];
  const isSurvey = form.kind === 'SRVY';
  const open = isSurvey ? form.questions : form.questions.filter((question) => !run.answers.has(question.id));
  const inHand = form.mechanism === 'SQAO' ? open.slice(0, 1) : open;
  return inHand.map((question, i) => {
    const handedOut = run.handedOut.get(question.id) ?? world.clock.now();
    run.handedOut.set(question.id, handedOut);
    const position = form.questions.indexOf(question);
    return {
      QuestionId: question.id,
      QuestionUType: question.kind,
      OptionType: question.optionType ?? null,
      IsMultiple: question.isMultiple ?? false,
      IsLastQuestion: position === form.questions.length - 1,
      Ordinal: form.mechanism === 'SQAO' ? position + 1 : i + 1,
      Duration: question.duration,
      StartTime: question.duration ? timeText(handedOut) : null,
      Description: question.text,
      AnswerLength: 250,
      OptionCount: question.optionCount ?? question.options.length,
      QuestionOptions: question.options.map((Description, at) => ({
        QuestionOptionId: optionId(question, at),
        QuestionId: question.id,
        Description,
      })),
      QuestionMedias: question.media ? [question.media] : [],
    };
  });
}

export function answer(
  world: World,
  form: FormPlan,
  uid: string,
  given: { QuestionId?: unknown; AnswerType?: string; OptionIds?: unknown[]; Answer?: string },
): string | FormAnswerResult {
  const run = runOf(world, form, uid);
  const question = form.questions.find((one) => String(one.id) === String(given.QuestionId));
  if (!run) return '9113';
  if (run.status !== 'CON') return '9112';
  if (!question || (run.answers.has(question.id) && form.kind !== 'SRVY')) return '9114';
  const right = question.right?.map((at) => optionId(question, at)) ?? [];
  const optionIds = (given.OptionIds ?? []).map(String);
  const isPass = given.AnswerType === 'PSS';
  const isRight = question.right ? !isPass && [...optionIds].sort().join() === [...right].sort().join() : null;
  run.answers.set(question.id, { optionIds, text: given.Answer ?? '', isRight });
  run.inARow = isRight ? run.inARow + 1 : 0;
  if (run.answers.size === form.questions.length) finish(world, form, run);
  return {
    QuestionId: question.id,
    IsCorrect: isRight,
    CorrectOptions: right,
    Prizes: isRight ? [{ PrizeValue: pointsForRight }] : [],
    SequenceAnswerCount: run.inARow,
    FormPartyStatStatus: run.status,
    QuestionStatus: isPass ? 'EXP' : 'CMP',
  };
}

/** A finished form pays out and counts in the missions that lead to it. */
function finish(world: World, form: FormPlan, run: Run): void {
  run.status = 'CMP';
  run.end = world.clock.now();
  bookRun(world, form, run);
  const today = new Date(run.end).getDay();
  completeTasks(world, run.uid, (task) =>
    form.kind === 'DLYQ'
      ? task.weekday === today && rightOnes(run) > 0
      : Boolean(task.behaviours?.some((one) => one.FormId === form.id)),
  );
}

function bookRun(world: World, form: FormPlan, run: Run): void {
  const amount = pointsIn(run);
  if (amount) book(world, { uid: run.uid, score: 'points', amount, kind: 'Form', text: form.name, time: run.end });
}

export function complete(world: World, form: FormPlan, uid: string): void {
  const run = runOf(world, form, uid);
  if (!run) return;
  if (run.status === 'CON') finish(world, form, run);
  run.status = run.number < form.runs ? 'CMP' : 'FIN';
}

export function formLeaderboard(world: World, form: FormPlan): LeaderboardEntry[] {
  const runs = [...runsOf(world).values()].filter((run) => run.formId === form.id && run.answers.size);
  const seconds = (run: Run) => Math.round(((run.end ?? world.clock.now()) - run.start) / 1000);
  const isBefore = (a: Run, b: Run) => rightOnes(b) - rightOnes(a) || seconds(a) - seconds(b);
  return runs.sort(isBefore).map((run, i) => {
    const right = rightOnes(run);
    const value = (Id: number, ValueInfoType: string, Value: number, Icon: string) => ({
      Id,
      ValueInfoType,
      Value,
      EarnedValue: Value,
      Icon,
      IsHidden: false,
      IsEarnedHidden: false,
    });
    return {
      Rank: i + 1,
      EarnedRank: i + 1,
      Party: partyOf(world, run.uid),
      Duration: seconds(run),
      Percentage: Math.round((right / form.questions.length) * 100),
      ValueInfos: [
        value(1, 'Answer', right, 'check'),
        value(2, 'Score', pointsIn(run), 'star'),
        value(3, 'Duration', seconds(run), 'clock'),
      ],
    };
  });
}

/** The others have played already, so that nobody meets an empty ranking. */
export const runsOf = part((world): Runs => {
  const runs: Runs = new Map();
  for (const form of formsOf(world)) {
    if (!form.playedBy) continue;
    const players = world.people.all.slice(form.playedBy === 'others' ? 6 : 0, 22);
    for (const [i, { uid }] of players.entries()) {
      const answers = new Map(
        form.questions.map((question, at) => [
          question.id,
          { optionIds: [], text: '', isRight: (at + i) % 5 < 4 - (i % 4) },
        ]),
      );
      const start = Math.min(world.openedAt, form.end) - (i + 1) * 3_600_000;
      const run: Run = {
        formId: form.id,
        uid,
        number: 1,
        status: form.playedBy === 'everybody' && form.runs > 1 ? 'CMP' : 'FIN',
        start,
        end: start + (40 + i * 7) * 1000,
        answers,
        inARow: 0,
        handedOut: new Map(),
        lifelines: [],
      };
      runs.set(`${form.id} ${uid}`, run);
      bookRun(world, form, run);
    }
  }
  return runs;
});
