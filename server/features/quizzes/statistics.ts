/*
 * Computes a person's quiz figures afresh from the stored runs on each request. Every route starts
 * from played, which applies the period and kind in the query, so the figures agree with each
 * other.
 */
import { own, shown } from '../../access';
import { isWithin, page } from '../../lists';
import type { Call, Routes } from '../../router';
import { timeText } from '../../world/clock';
import { scoreValues } from '../../world/scores';
import { findForm, pointsIn, runsOf } from './forms';

/** Returns the forms that the user has played in the requested period. */
function played({ world, person, query }: Call) {
  // The start of the run decides, not the period of the form.
  const within = isWithin(query);
  const kind = query.text('formUType');
  // Runs are stored by form and user, so a repeated form counts once, with its latest run. Runs
  // whose form can't be found are dropped.
  return [...runsOf(world).values()].flatMap((run) => {
    const plan = run.uid === person.uid && within(run.start) ? findForm(world, String(run.formId)) : undefined;
    return plan && (!kind || plan.kind === kind) ? [{ run, plan }] : [];
  });
}

function answerCounts(call: Call) {
  // Answers to questions without a solution have null here and would otherwise count as wrong.
  const answers = played(call)
    .flatMap(({ run }) => [...run.answers.values()])
    .filter((one) => one.isRight !== null);
  const right = answers.filter((one) => one.isRight).length;
  return { all: answers.length, right, wrong: answers.length - right };
}

export const statistics: Routes = {
  [`GET /api/${own}/Forms/Aggregated`](call) {
    // Kinds that the person hasn't played don't appear at all, rather than with 0.
    const counts = new Map<string, number>();
    for (const { plan } of played(call)) counts.set(plan.kind, (counts.get(plan.kind) ?? 0) + 1);
    return [...counts].map(([FormUType, TotalCount]) => ({ FormUType, TotalCount }));
  },
  [`GET /api/${own}/Forms/PrizeScores`](call) {
    const rows = played(call).map(({ run, plan }) => ({
      Form: { FormId: plan.id, Name: plan.name, BeginTime: timeText(plan.begin), EndTime: timeText(plan.end) },
      TotalScore: scoreValues(pointsIn(run)),
    }));
    return page(rows, call.query);
  },
  [`GET /api/${shown}/FormStatSummary`](call) {
    const { right, wrong } = answerCounts(call);
    return [
      {
        TotalFormQuantity: played(call).length,
        TotalCorrectAnswerQuantity: right,
        TotalInCorrectAnswerQuantity: wrong,
      },
    ];
  },
  [`GET /api/${shown}/CorrectionRatio`](call) {
    const { all, right } = answerCounts(call);
    // Without graded answers the division would give NaN, so the ratio is 0. Two right answers of
    // three give 67.
    return { CurrentUser: all ? Math.round((right / all) * 100) : 0 };
  },
  [`GET /api/${shown}/AnswerCount`](call) {
    const { all, right, wrong } = answerCounts(call);
    return { TotalAnswerCount: all, CorrectAnswerCount: right, InCorrectAnswerCount: wrong };
  },
};
