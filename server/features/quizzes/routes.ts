import { done, notFound, outcome, refused } from '../../answers';
import { id, listOf, taking, text } from '../../checks';
import { page } from '../../lists';
import type { Call, Routes } from '../../router';
import { both } from '../../world/texts';
import { answer, complete, findForm, formLeaderboard, formRecord, formStats, formStatus, join } from './forms';
import { openQuestions, type Run, runOf } from './forms';
import { formGroups, formsOf, type FormPlan } from './formSeeds';

/** A duel is between the two who play it. */
function form({ world, params, query, me }: Call): FormPlan {
  const plan = findForm(world, params.form ?? query.text('formId'));
  return plan && (!plan.parties || plan.parties.includes(me.uid)) ? plan : notFound(both('Form', 'The form'));
}

const isOpen = (plan: FormPlan, now: number) => plan.begin <= now && now < plan.end;

/** Who has failed is done, too: no menu of the application asks for the failed runs by themselves. */
function standingOf(run: Run | undefined, wanted: readonly string[]): string {
  if (run?.status === 'FLR' && !wanted.includes('FLR')) return 'CMP';
  return run?.status ?? 'NON';
}

const given = { QuestionId: id, AnswerType: text, OptionIds: listOf(id), Answer: text };

export const routes: Routes = {
  'GET /api/{Users/Current/FormGroups,FormGroups}': ({ query }) =>
    formGroups.filter((group) => group.kind === query.text('formUType')).map(({ kind: _kind, ...group }) => group),
  'GET /api/Users/Current/Forms'({ world, me, query }) {
    const now = world.clock.now();
    const groups = [...query.list('formGroupId'), ...query.list('formGroupIds')];
    const statuses = query.list('status');
    const standings = query.list('formPartyStatus');
    const found = formsOf(world).filter(
      (plan) =>
        plan.kind === query.text('formUType') &&
        (!groups.length || groups.includes(String(plan.groupId))) &&
        // A live quiz is asked for with the other list here, which its own status never matches.
        (plan.kind === 'REAL' || !statuses.length || statuses.includes(formStatus(plan, now))) &&
        (!standings.length || standings.includes(standingOf(runOf(world, plan, me.uid), standings))),
    );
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
  'GET /api/Users/Current/FormQuestions': (call) => openQuestions(call.world, form(call), call.me.uid),
  'POST /api/Forms/{form}/Join': (call) => outcome(join(call.world, form(call), call.me)),
  'POST /api/FormQuestions/{form}/Answer': taking(given, (call) => {
    const result = answer(call.world, form(call), call.me.uid, call.body);
    return typeof result === 'string' ? refused(result) : done(result);
  }),
  'POST /api/Users/Current/Forms/{form}/Complete'(call) {
    complete(call.world, form(call), call.me.uid);
    return done();
  },
  'GET /api/Users/Current/Forms/{form}/Lifelines'(call) {
    const plan = form(call);
    const used = runOf(call.world, plan, call.me.uid)?.lifelines ?? [];
    const scoreOf = (lifeline: number) => plan.lifelines.find((one) => one.FormLifelineId === lifeline)?.Score ?? 0;
    return {
      TotalUsedLifelineScore: used.reduce((sum, lifeline) => sum + scoreOf(lifeline), 0),
      TotalUsedLifelineCount: used.length,
      LifelineDetails: plan.lifelines.map(({ FormLifelineId, LifelineType, UseCount = 0 }) => ({
        FormLifelineId,
        LifelineType,
        AvailableCount: UseCount - used.filter((lifeline) => lifeline === FormLifelineId).length,
      })),
    };
  },
  'POST /api/Users/Current/Forms/{form}/Lifelines'(call) {
    const { world, me, query } = call;
    const plan = form(call);
    const run = runOf(world, plan, me.uid);
    const lifeline = plan.lifelines.find((one) => String(one.FormLifelineId) === query.text('formLifeLineId'));
    const question = plan.questions.find((one) => String(one.id) === query.text('questionId'));
    if (!run || !lifeline || !question || run.answers.has(question.id)) return refused('9114');
    const lifelineId = Number(lifeline.FormLifelineId);
    if (run.lifelines.filter((one) => one === lifelineId).length >= (lifeline.UseCount ?? 0)) return refused('9114');
    run.lifelines.push(lifelineId);
    const wrong = question.options.flatMap((_, at) =>
      question.right?.includes(at) ? [] : [`${question.id}-${at + 1}`],
    );
    if (lifeline.LifelineType === 'SKQ')
      answer(world, plan, me.uid, { QuestionId: String(question.id), AnswerType: 'PSS' });
    return done({
      QuestionId: question.id,
      LifelineType: lifeline.LifelineType,
      CorrectOptions: [],
      FormPartyStatStatus: run.status,
      Options: lifeline.LifelineType === 'FFC' ? wrong.slice(0, Math.floor(question.options.length / 2)) : [],
    });
  },
  'GET /api/{FormDefinitions/{id},Users/Current/FormDefinitions/{id}}/LastForm'({ world, me, params }) {
    const plan = formsOf(world).find((one) => String(one.definitionId) === params.id && !one.parties);
    return formRecord(world, plan ?? notFound(both('Form', 'The form')), me.uid);
  },
};
