/*
 * Answers requests on quizzes and other forms: lists, joining, answering, lifelines and
 * statistics. Handlers for a single form find its plan and leave the rules of play to the
 * functions of the world, while the progress of a user is kept in a run. Using a lifeline is
 * different, since its checks and the change to the run are made here. Statistics are not stored
 * but added up on each request from the runs of the person and period asked for.
 */
import type { FormAnswer } from '#/data/records';
import { page } from '../paging';
import { notFound, type Call, type Routes } from '../router';
import {
  answer,
  complete,
  findForm,
  formLeaderboard,
  formRecord,
  formStats,
  formStatus,
  join,
  openQuestions,
  pointsIn,
  runOf,
} from '../world/forms';
import { formGroups, type FormPlan } from '../world/formSeeds';
import { timeText } from '../world/clock';
import { accountOf, scoreTypes } from '../world/scores';
import { isWithin, personOf } from './subject';

/**
 * Looks for the id in the path and then in the query, so that one helper serves both kinds of
 * request. An unknown form ends in notFound, so callers can rely on getting a plan.
 */
const form = (call: Call): FormPlan =>
  findForm(call.world, call.params.form ?? call.query.text('formId')) ?? notFound('Form');

/**
 * The user sees the same sentence for every code. Data is left out when there is none, so a
 * refusal has no such key.
 */
const result = (ErrorCode: string | null, Data?: unknown) => ({
  IsError: ErrorCode !== null,
  ErrorCode,
  ErrorMessages: ErrorCode === null ? [] : ['Bu işlem şu anda yapılamıyor.'],
  ...(Data ? { Data } : {}),
});

const played = (call: Call) => {
  const uid = personOf(call).uid;
  // Tests the start of a run, so a run belongs to the period in which it began, even if it ended
  // later.
  const within = isWithin(call);
  const kind = call.query.text('formUType');
  return [...call.world.runs.values()].flatMap((run) => {
    // A run whose form can't be found is dropped. Without formUType, runs of every kind are kept.
    const plan = run.uid === uid && within(run.start) ? findForm(call.world, String(run.formId)) : undefined;
    return plan && (!kind || plan.kind === kind) ? [{ run, plan }] : [];
  });
};

/**
 * Leaves out answers whose isRight is null, so all is the sum of right and wrong. Of ten answers
 * with two such and five right ones, this gives all 8, right 5 and wrong 3.
 */
function answerCounts(call: Call) {
  const answers = played(call)
    .flatMap(({ run }) => [...run.answers.values()])
    .filter((one) => one.isRight !== null);
  const right = answers.filter((one) => one.isRight).length;
  return { all: answers.length, right, wrong: answers.length - right };
}

/**
 * The router turns this into three paths for one handler. The inner {user} has no comma, so it
 * stays a parameter.
 */
const whose = '{Users/Current,Users/{user},Teammates/{user}}';

export const forms: Routes = {
  'GET /api/{Users/Current/FormGroups,FormGroups}': ({ query }) =>
    formGroups
      .filter((group) => group.kind === query.text('formUType'))
      .map(({ kind: _kind, ...group }) => group),
  'GET /api/Users/Current/Forms'(call) {
    const { world, me, query } = call;
    const now = world.clock.now();
    // Clients may send the groups under either name, and both lists count.
    const groups = [...query.list('formGroupId'), ...query.list('formGroupIds')];
    const statuses = query.list('status');
    const standings = query.list('formPartyStatus');
    // An empty list filters nothing, but the kind must match formUType. A user without a run
    // counts as NON, so asking for that standing finds forms not yet joined.
    const found = world.forms.filter(
      (plan) =>
        plan.kind === query.text('formUType') &&
        (!groups.length || groups.includes(String(plan.groupId))) &&
        // A live quiz is asked for with the other list here, which its own status never matches.
        (plan.kind === 'REAL' || !statuses.length || statuses.includes(formStatus(plan, now))) &&
        (!standings.length || standings.includes(runOf(world, plan, me.uid)?.status ?? 'NON')),
    );
    return page(
      found.map((plan) => formRecord(world, plan, me.uid)),
      query,
    );
  },
  'GET /api/Users/Current/Forms/DailyQuiz': ({ world, me }) =>
    world.forms.filter((plan) => plan.kind === 'DLYQ').map((plan) => formRecord(world, plan, me.uid)),
  'GET /api/Users/Current/Forms/{form}': (call) => formRecord(call.world, form(call), call.me.uid),
  'GET /api/Users/Current/Forms/{form}/Stats': (call) => formStats(call.world, form(call), call.me.uid),
  'GET /api/Users/Current/Forms/{form}/Leaderboard': (call) => formLeaderboard(call.world, form(call)),
  'GET /api/Users/Current/FormQuestions': (call) => openQuestions(call.world, form(call), call.me.uid),
  'POST /api/Forms/{form}/Join': (call) => result(join(call.world, form(call), call.me)),
  'POST /api/FormQuestions/{form}/Answer'(call) {
    // A text is the error code of a refusal, and anything else is the data of an accepted answer.
    const given = answer(call.world, form(call), call.me.uid, call.body as FormAnswer);
    return typeof given === 'string' ? result(given) : result(null, given);
  },
  'POST /api/Users/Current/Forms/{form}/Complete'(call) {
    complete(call.world, form(call), call.me.uid);
    return { IsError: false };
  },
  'GET /api/Users/Current/Forms/{form}/Lifelines'(call) {
    const plan = form(call);
    const used = runOf(call.world, plan, call.me.uid)?.lifelines ?? [];
    // The run holds an id for each use, so repeated uses add up. With scores of 5 for lifeline 1
    // and 10 for lifeline 2, the list [1, 1, 2] gives 20.
    const spent = used.reduce(
      (sum, id) => sum + (plan.lifelines.find((one) => one.FormLifelineId === id)?.Score ?? 0),
      0,
    );
    // Each use lowers AvailableCount by one: a UseCount of 2 with one use leaves 1. A missing
    // UseCount counts as 0.
    return {
      TotalUsedLifelineScore: spent,
      TotalUsedLifelineCount: used.length,
      LifelineDetails: plan.lifelines.map(({ FormLifelineId, LifelineType, UseCount = 0 }) => ({
        FormLifelineId,
        LifelineType,
        AvailableCount: UseCount - used.filter((id) => id === FormLifelineId).length,
      })),
    };
  },
  'POST /api/Users/Current/Forms/{form}/Lifelines'(call) {
    const plan = form(call);
    const run = runOf(call.world, plan, call.me.uid);
    const lifeline = plan.lifelines.find(
      (one) => String(one.FormLifelineId) === call.query.text('formLifeLineId'),
    );
    const question = plan.questions.find((one) => String(one.id) === call.query.text('questionId'));
    // All checks come before the first change, so a refused request leaves the run as it was. An
    // answered question takes no more lifelines.
    if (!run || !lifeline || !question || run.answers.has(question.id)) return result('9114');
    const id = Number(lifeline.FormLifelineId);
    // With a UseCount of 1, the first request finds no earlier use and passes, and the second
    // finds one and is refused. Without a UseCount, the lifeline can't be used at all.
    if (run.lifelines.filter((one) => one === id).length >= (lifeline.UseCount ?? 0)) return result('9114');
    // This entry is the record of the use, from which the GET request above derives the score
    // spent and the uses left.
    run.lifelines.push(id);
    // Option ids consist of the question's id and a position counted from 1, while right counts
    // from 0. For question 12 with four options and right [1], the wrong ones are 12-1, 12-3 and
    // 12-4.
    const wrong = question.options.flatMap((_, at) =>
      question.right?.includes(at) ? [] : [`${question.id}-${at + 1}`],
    );
    // Skipping also hands in a pass for the question. It has to happen before the result is built,
    // so that run.status shows its effect.
    if (lifeline.LifelineType === 'SKQ')
      answer(call.world, plan, call.me.uid, { QuestionId: question.id, AnswerType: 'PSS' });
    // Only FFC returns options, namely wrong ones up to half of all. With four options these are
    // the first two wrong ones, so the right one is never given away as wrong.
    return result(null, {
      QuestionId: question.id,
      LifelineType: lifeline.LifelineType,
      CorrectOptions: [],
      FormPartyStatStatus: run.status,
      Options: lifeline.LifelineType === 'FFC' ? wrong.slice(0, Math.floor(question.options.length / 2)) : [],
    });
  },
  'GET /api/{FormDefinitions/{id},Users/Current/FormDefinitions/{id}}/LastForm'({ world, me, params }) {
    const plan = world.forms.find((one) => String(one.definitionId) === params.id) ?? notFound('Form');
    return formRecord(world, plan, me.uid);
  },

  [`GET /api/${whose}/Forms/Aggregated`](call) {
    // Counts runs by kind. A kind without a run is absent from the answer rather than listed with
    // 0.
    const counts = new Map<string, number>();
    for (const { plan } of played(call)) counts.set(plan.kind, (counts.get(plan.kind) ?? 0) + 1);
    return [...counts].map(([FormUType, TotalCount]) => ({ FormUType, TotalCount }));
  },
  [`GET /api/${whose}/Forms/PrizeScores`]: (call) =>
    page(
      played(call).map(({ run, plan }) => {
        const value = pointsIn(run);
        return {
          Form: {
            FormId: plan.id,
            Name: plan.name,
            BeginTime: timeText(plan.begin),
            EndTime: timeText(plan.end),
          },
          TotalScore: [
            { Id: 1, ...scoreTypes.points, Value: value, EarnedValue: value, ValueInfoType: 'SCR' },
          ],
        };
      }),
      call.query,
    ),
  [`GET /api/${whose}/FormStatSummary`](call) {
    const { right, wrong } = answerCounts(call);
    return [
      {
        TotalFormQuantity: played(call).length,
        TotalCorrectAnswerQuantity: right,
        TotalInCorrectAnswerQuantity: wrong,
      },
    ];
  },
  [`GET /api/${whose}/CorrectionRatio`](call) {
    const { all, right } = answerCounts(call);
    // Without answers, the division would give NaN, so the ratio is 0. Five right answers of eight
    // are 62.5 percent and give 63.
    return { CurrentUser: all ? Math.round((right / all) * 100) : 0 };
  },
  [`GET /api/${whose}/AnswerCount`](call) {
    const { all, right, wrong } = answerCounts(call);
    return { TotalAnswerCount: all, CorrectAnswerCount: right, InCorrectAnswerCount: wrong };
  },
  'GET /api/MostValuableParties'({ world, query }) {
    const people = world.people.all.filter((person) => !person.roles.length && person.hasApp);
    // Deals the people out by position, so places 0, 3 and 6 go to the first group, and then ranks
    // each group by earned points. The filter makes a new array, so the sorting leaves the order
    // of the world's people alone. People with equal points still get different ranks.
    const groups = ['Satış', 'Hizmet', 'Ekip Ruhu'].map((Group, i) => ({
      Group,
      MostValuableParties: people
        .filter((_, at) => at % 3 === i)
        .sort(
          (a, b) =>
            accountOf(world.accounts, b.uid).earned.points - accountOf(world.accounts, a.uid).earned.points,
        )
        .slice(0, 3)
        .map((person, at) => ({
          Rank: at + 1,
          Party: {
            PartyUId: person.uid,
            Name: `${person.firstName} ${person.lastName}`,
            ImageUrl: person.image,
          },
          Value: accountOf(world.accounts, person.uid).earned.points,
          ScoreType: scoreTypes.points,
          BeginTime: timeText(world.openedAt),
        })),
    }));
    return page(groups, query);
  },
};
