import { featureState, type World } from '../../world/World';
import { payWinners } from '../rewards/rewards';
import { formLeaderboard, runsOf } from './forms';
import { formsOf, type FormPlan } from './formSeeds';
import { end, endOf, statusByRule } from './play';

// Ends runs this much later, so that the response to a late answer can still say that the time is over.
const lateAnswerMs = 60_000;

const settledOf = featureState(() => new Set<FormPlan>());

/** Ends abandoned runs, and pays the prizes of forms that have ended. */
export function settleForms(world: World): void {
  const now = world.clock.now();
  const forms = new Map(formsOf(world).map((form) => [form.id, form]));
  for (const run of runsOf(world).values()) {
    const form = forms.get(run.formId);
    if (!form || run.status !== 'CON' || now <= endOf(form, run) + lateAnswerMs) continue;
    end(world, form, run, statusByRule(form, run, now) === 'CMP' ? 'CMP' : 'FLR');
  }
  const settled = settledOf(world);
  for (const form of forms.values()) {
    if (now < form.end + lateAnswerMs || settled.has(form)) continue;
    settled.add(form);
    payPrizes(world, form);
  }
}

/** Pays the prizes by rank. Those for each correct answer (`MLQ`) were paid at the end of each run. */
function payPrizes(world: World, form: FormPlan): void {
  const prizes = form.prizes.filter(({ PrizeMechanism }) => PrizeMechanism !== 'MLQ');
  payWinners(world, formLeaderboard(world, form), prizes, { kind: 'Form', name: form.name, time: form.end });
  for (const run of runsOf(world).values()) if (run.formId === form.id && run.status === 'CMP') run.status = 'FIN';
}
