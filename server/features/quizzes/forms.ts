/*
 * Keeps the users' runs and turns forms and runs into the records that the app receives. `runsOf`
 * holds the shared state, a map seeded with earlier players, and `runOf` reads from it by form and
 * user. Points, statistics and rankings are all derived from the answers of a run through
 * `correctCount`, so no separate score has to be kept in step. What has been paid is the
 * exception: `bookRun` needs `paidBefore` to book just the difference.
 */
import { ids } from '#/config/ids';
import type { Form, FormPartyStat, LeaderboardEntry } from '#/data/records';
import { timeText } from '../../world/clock';
import { book } from '../../world/ledger';
import { isNew, partyOf } from '../../world/people';
import { localized } from '../../world/texts';
import { featureState, type World } from '../../world/World';
import { type FormPlan, formGroups, formsOf } from './formSeeds';
import type { QuestionPlan } from './questionBank';

interface GivenAnswer {
  optionIds: string[];
  text: string;
  /**
   * Null where the question has no right answer, as in surveys; correctCount ignores it.
   */
  isRight: boolean | null;
}

/** A user's latest attempt at a form. */
export interface Run {
  formId: number;
  uid: string;
  number: number;
  /** "CON" under way, "CMP" all answered, "FLR" failed, "FIN" closed */
  status: string;
  start: number;
  /**
   * Missing while the run is under way; durations are then measured up to the current time.
   */
  end?: number;
  /**
   * By question id, so answering a question again would replace the entry instead of adding one.
   */
  answers: Map<number, GivenAnswer>;
  streak: number;
  /** Deadlines by question. */
  dueAt: Map<number, number>;
  lifelines: number[];
  /** Wrong options that a lifeline has removed. */
  removedOptions: Set<string>;
  /** Questions that a lifeline has put in place of others, by position. */
  replacedQuestions: Map<number, QuestionPlan>;
  /** Points of the previous run, which this one replaces. */
  paidBefore: number;
}

/**
 * Keyed by form id and uid with a space between, as runOf builds it. There is room for one run per
 * user and form, so a new attempt overwrites the former one.
 */
export type Runs = Map<string, Run>;

/**
 * Used both for the prize shown with a question and for the points booked, which keeps the two
 * equal.
 */
export const pointsPerAnswer = 10;
/** Points that a user can spend on lifelines in one run. */
export const lifelineScore = 30;

export const runOf = (world: World, form: FormPlan, uid: string): Run | undefined =>
  runsOf(world).get(`${form.id} ${uid}`);

export const findForm = (world: World, id: string | undefined): FormPlan | undefined =>
  formsOf(world).find((form) => String(form.id) === id);

export function formStatus(form: FormPlan, now: number): string {
  // The beginning isn't considered: an upcoming form is "CON" as well, and BeginTime tells the
  // difference.
  return now < form.end ? 'CON' : 'CMP';
}

/**
 * The plan is shared by all players, so replacements are laid over it per run and the plan stays
 * unchanged.
 */
export const questionsOf = (form: FormPlan, run: Run): QuestionPlan[] =>
  form.questions.map((question, at) => run.replacedQuestions.get(at) ?? question);

export const correctCount = (run: Run) => [...run.answers.values()].filter((answer) => answer.isRight).length;

export const pointsIn = (run: Run): number => correctCount(run) * pointsPerAnswer;

/**
 * An answer without options is reported as a single entry with its text, so the list of option
 * stats isn't empty even for free text.
 */
function stat(form: FormPlan, run: Run, world: World): FormPartyStat {
  return {
    FormId: form.id,
    PartyUId: run.uid,
    Party: partyOf(world, run.uid),
    Status: run.status,
    Instance: run.number,
    StartTime: timeText(run.start),
    CorrectAnswer: correctCount(run),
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
  // A duel yields both players in the order of its parties, whoever asks, and a player without a
  // run appears as "WTG".
  const parties = form.parties ?? [uid];
  return parties.map((party) => {
    const run = runOf(world, form, party);
    return run
      ? stat(form, run, world)
      : { FormId: form.id, PartyUId: party, Party: partyOf(world, party), Status: 'WTG' };
  });
}

/** This tenant shows surveys as campaigns, with their names on the pictures. */
const campaignTenant = ids.tuvWendax;

export function formRecord(world: World, form: FormPlan, uid: string): Form {
  const run = runOf(world, form, uid);
  const surveyPictures = world.tenant.id === campaignTenant ? 'campaigns' : 'surveys';
  // The questions themselves aren't included: FormQuestions has a single entry that sums them up,
  // with the first question's duration standing for the rest. For a duel with acceptance, IsJoin
  // follows isAccepted even when that is false, since ?? passes over null and undefined alone.
  return {
    FormId: form.id,
    FormUType: form.kind,
    FormGroupId: form.groupId,
    ReferenceDefinitionId: form.definitionId,
    Name: form.name,
    Summary: form.summary,
    ImageUrl: `/pictures/${form.kind === 'SRVY' ? surveyPictures : 'quizzes'}/${form.picture ?? 'idea'}.svg`,
    BeginTime: timeText(form.begin),
    EndTime: timeText(form.end),
    Status: formStatus(form, world.clock.now()),
    IsJoin: form.duel?.isAccepted() ?? Boolean(run),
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
      ? Array.from({ length: correctCount(run) }, () => ({ PrizeValue: pointsPerAnswer }))
      : [],
    HasPowerUp: Boolean(form.hasCombo),
    FormPowerUps: form.hasCombo ? [{ PowerUpType: 'CMB' }] : [],
    HasLifeline: form.lifelines.length > 0,
    FormLifelines: form.lifelines,
    LifelineScore: form.lifelines.length ? lifelineScore : 0,
    Stat: run ? stat(form, run, world) : null,
    FormParties: (form.parties ?? []).map((party) => partyOf(world, party)),
    FormQuestions: [
      {
        FormQuestionId: form.id,
        QuestionCount: form.questions.length,
        Duration: form.questions[0]?.duration,
        FormQuestionPrizes: form.kind === 'QUIZ' ? [{ PrizeType: 'SCR', PrizeValue: pointsPerAnswer }] : [],
        QuestionGroup: {
          Name:
            formGroups.find((group) => group.FormGroupId === form.groupId)?.Name ??
            localized('Genel Kültür', 'General Knowledge'),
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

/** Books the points of a run, which replace those of the previous one. */
export function bookRun(world: World, form: FormPlan, run: Run): void {
  // If the previous run brought 30 points, a run with 50 books 20 and one with 20 books -10. An
  // equal result books nothing.
  const amount = pointsIn(run) - run.paidBefore;
  if (amount) book(world, { uid: run.uid, score: 'points', amount, kind: 'Form', text: form.name, time: run.end });
}

export function formLeaderboard(world: World, form: FormPlan): LeaderboardEntry[] {
  // Runs without an answer stay out of the ranking, except in duels, where both players should
  // appear. The spread makes a new array, so sorting it leaves the stored map alone.
  const runs = [...runsOf(world).values()].filter(
    (run) => run.formId === form.id && (run.answers.size || form.parties),
  );
  const seconds = (run: Run) => Math.round(((run.end ?? world.clock.now()) - run.start) / 1000);
  const hasLeft = ({ uid }: Run) => Number(uid === form.lostBy);
  // Whoever left the duel comes last, then more correct answers win, then less time: 4 correct in
  // 50 seconds beat 4 in 60, which beat 3 in 20.
  const isBefore = (a: Run, b: Run) =>
    hasLeft(a) - hasLeft(b) || correctCount(b) - correctCount(a) || seconds(a) - seconds(b);
  // Ranks are plain positions, so two equal runs get consecutive ranks and not a shared one.
  return runs.sort(isBefore).map((run, i) => {
    const right = correctCount(run);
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
      Percentage: Math.round((right / form.questions.length) * 100),
      ValueInfos: [
        value(1, 'Answer', right, 'check'),
        value(2, form.parties ? 'SCR' : 'Score', pointsIn(run), 'star'),
        value(3, 'Duration', seconds(run), 'clock'),
      ],
    };
  });
}

/** Other users have already played, so that rankings aren't empty. */
export const runsOf = featureState((world): Runs => {
  const runs: Runs = new Map();
  for (const form of formsOf(world)) {
    if (!form.playedBy) continue;
    // For 'others', the first six people are skipped and so have the form still to play; in both
    // cases the list stops before index 22.
    const players =
      form.parties ?? world.people.all.slice(form.playedBy === 'others' ? 6 : 0, 22).map(({ uid }) => uid);
    // The index counts skipped people too, so leaving out a new user doesn't change the results of
    // the rest.
    for (const [i, uid] of players.entries()) {
      const person = world.people.byUId.get(uid);
      if (!person || isNew(person)) continue;
      // The first player has won the duel.
      const right = form.parties ? 5 - i - (form.id % 3) : 4 - (i % 4);
      const seconds = form.parties ? 25 + ((form.id * (i + 7)) % 40) : 40 + i * 7;
      // Exactly `right` of five questions come out correct, at positions that shift with the
      // player. For i = 2 outside a duel, right is 2 and the remainders are 2, 3, 4, 0, 1, so the
      // last two are correct. In duel 70001 the id leaves 2 when divided by 3, which gives the
      // first player 3 and the rival 2.
      const answers = new Map(
        form.questions.map((question, at) => [
          question.id,
          { optionIds: [], text: '', isRight: question.right ? (at + i) % 5 < right : null },
        ]),
      );
      const isLive = form.parties || form.kind === 'REAL';
      // Live players start together. Others started one hour earlier per position, counted back
      // from the opening or from the form's end if that came first, so their runs are complete by
      // then.
      const start = isLive ? form.begin : Math.min(world.openedAt, form.end) - (i + 1) * 3_600_000;
      const run: Run = {
        formId: form.id,
        uid: person.uid,
        number: 1,
        status: form.playedBy === 'everybody' && form.runs > 1 ? 'CMP' : 'FIN',
        start,
        end: start + seconds * 1000,
        answers,
        streak: 0,
        dueAt: new Map(),
        lifelines: [],
        removedOptions: new Set(),
        replacedQuestions: new Map(),
        paidBefore: 0,
      };
      runs.set(`${form.id} ${person.uid}`, run);
      // Puts the seeded points into the ledger, so that totals agree with the rankings. The map
      // isn't returned yet, so bookRun has to work from the run passed to it and not look it up.
      bookRun(world, form, run);
    }
  }
  return runs;
});
