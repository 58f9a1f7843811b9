/*
 * Maps the app's requests about forms to the functions that read or change a run. Handlers for a
 * single form first look it up through form, which also keeps duels from other users, and then
 * hand the plan and the user's id on. The rules of play stay in play.ts; here its results and
 * refusals are only turned into responses.
 */
import type { FormAnswerResult } from '#/data/records';
import { done, notFound, outcome, refused } from '../../answers';
import { id, listOf, withBody, text } from '../../checks';
import { page } from '../../lists';
import type { Call, Routes } from '../../router';
import { localized } from '../../world/texts';
import { findForm, formLeaderboard, formRecord, formStats, formStatus, runOf } from './forms';
import { formGroups, formsOf, type FormPlan } from './formSeeds';
import { answer, complete, join, lifelineUsage, openQuestions, type Refused, spendLifeline } from './play';

/** Returns the requested form. Only its two players can open a duel. */
function form({ world, params, query, me }: Call): FormPlan {
  // The form in the path wins. FormQuestions has none in its path, so there the query names the
  // form.
  const plan = findForm(world, params.form ?? query.text('formId'));
  return plan && (!plan.parties || plan.parties.includes(me.uid)) ? plan : notFound(localized('Form', 'The form'));
}

/**
 * The end is exclusive, as in join, which refuses from that very moment on.
 */
const isOpen = (plan: FormPlan, now: number) => plan.begin <= now && now < plan.end;

/**
 * The ids may be numbers or strings as far as answer is concerned, since it compares both as
 * strings.
 */
const given = { QuestionId: id, AnswerType: text, OptionIds: listOf(id), Answer: text };

/**
 * The presence of the key code marks a refusal, whatever its value, so a successful result must
 * never get a field of that name.
 */
const resultOf = (result: FormAnswerResult | Refused) =>
  'code' in result ? refused(result.code, result.reason) : done(result);

export const routes: Routes = {
  'GET /api/{Users/Current/FormGroups,FormGroups}': ({ query }) =>
    formGroups.filter((group) => group.kind === query.text('formUType')).map(({ kind: _kind, ...group }) => group),
  'GET /api/Users/Current/Forms'({ world, me, query }) {
    // Read once, so that all forms are judged at the same moment.
    const now = world.clock.now();
    const groups = [...query.list('formGroupId'), ...query.list('formGroupIds')];
    const statuses = query.list('status');
    // These are states of the user's run, while statuses are states of the form. Without a run,
    // the user stands at NON until the form ends.
    const standings = query.list('formPartyStatus');
    const found = formsOf(world).filter(
      (plan) =>
        plan.kind === query.text('formUType') &&
        (!groups.length || groups.includes(String(plan.groupId))) &&
        // For live quizzes, the app sends the statuses of runs here, too, which a form never has.
        (plan.kind === 'REAL' || !statuses.length || statuses.includes(formStatus(plan, now))) &&
        // Leave out forms that have ended and that the user hasn't joined.
        (!standings.length || standings.includes(runOf(world, plan, me.uid)?.status ?? (now < plan.end ? 'NON' : ''))),
    );
    // Records are built after filtering, so that the pages count only matching forms.
    return page(
      found.map((plan) => formRecord(world, plan, me.uid)),
      query,
    );
  },
  'GET /api/Users/Current/Forms/DailyQuiz': ({ world, me }) =>
    formsOf(world)
      .filter((plan) => plan.kind === 'DLYQ' && isOpen(plan, world.clock.now()))
      .map((plan) => formRecord(world, plan, me.uid)),
  'GET /api/Users/Current/Forms/{form}': (call) => formRecord(call.world, form(call), call.me.uid),
  'GET /api/Users/Current/Forms/{form}/Stats': (call) => formStats(call.world, form(call), call.me.uid),
  'GET /api/Users/Current/Forms/{form}/Leaderboard': (call) => formLeaderboard(call.world, form(call)),
  'GET /api/Users/Current/FormQuestions': (call) => openQuestions(call.world, form(call), call.me.uid, call.base),
  'POST /api/Forms/{form}/Join'(call) {
    // A duel is accepted through its own object instead of join.
    const plan = form(call);
    return outcome(plan.duel ? plan.duel.accept(call.me.uid) : join(call.world, plan, call.me));
  },
  'POST /api/FormQuestions/{form}/Answer': withBody(given, (call) =>
    resultOf(answer(call.world, form(call), call.me.uid, call.body)),
  ),
  'POST /api/Users/Current/Forms/{form}/Complete'(call) {
    // Does nothing without a run or when it is already closed, so a repeated request gets the same
    // response.
    complete(call.world, form(call), call.me.uid);
    return done();
  },
  'GET /api/Users/Current/Forms/{form}/Lifelines'(call) {
    // Before the user joins there is no run, and all lifelines show their full count.
    const plan = form(call);
    return lifelineUsage(plan, runOf(call.world, plan, call.me.uid));
  },
  'POST /api/Users/Current/Forms/{form}/Lifelines': withBody(listOf(id), (call) => {
    const { world, me, query, body } = call;
    // The body lists the chosen options. Only a lifeline that answers the question again uses
    // them.
    const use = { lifeline: query.text('formLifeLineId'), question: query.text('questionId'), optionIds: body };
    return resultOf(spendLifeline(world, form(call), me.uid, use));
  }),
  'GET /api/{FormDefinitions/{id},Users/Current/FormDefinitions/{id}}/LastForm'({ world, me, params }) {
    // Duels are skipped, since they belong to two players. Among several matches, the first in the
    // order of formsOf counts.
    const plan = formsOf(world).find((one) => String(one.definitionId) === params.id && !one.parties);
    return formRecord(world, plan ?? notFound(localized('Form', 'The form')), me.uid);
  },
};
