import type { FormPrize } from '#/data/records';
import { book } from '../../world/ledger';
import { scoreTypes } from '../../world/scores';
import { both } from '../../world/texts';
import { part, type World } from '../../world/World';
import { give } from '../rewards/rewards';
import { formLeaderboard, runsOf } from './forms';
import { formsOf, type FormPlan } from './formSeeds';
import { end, endOf, standing } from './play';

// So long somebody can be away and still hear from their own answer that the time is over.
const patienceMs = 60_000;

const settledOf = part(() => new Set<FormPlan>());

/** Ends what nobody has come back to, and pays the prizes of the forms that have ended since the last call. */
export function settleForms(world: World): void {
  const now = world.clock.now();
  const forms = new Map(formsOf(world).map((form) => [form.id, form]));
  for (const run of runsOf(world).values()) {
    const form = forms.get(run.formId);
    if (!form || run.status !== 'CON' || now <= endOf(form, run) + patienceMs) continue;
    end(world, form, run, standing(form, run, now) === 'CMP' ? 'CMP' : 'FLR');
  }
  const settled = settledOf(world);
  for (const form of forms.values()) {
    if (now < form.end + patienceMs || settled.has(form)) continue;
    settled.add(form);
    payPrizes(world, form);
  }
}

const isDue = (prize: FormPrize, rank: number) => rank >= (prize.MinLevel ?? 1) && rank <= (prize.MaxLevel ?? Infinity);

/** What each right answer is worth has been paid at the end of each run. */
function payPrizes(world: World, form: FormPlan): void {
  const text = both(`${form.name} ödülü`, `Prize: ${form.name}`);
  for (const { Rank: rank = 0, Party } of formLeaderboard(world, form)) {
    const uid = Party?.PartyUId;
    if (!uid) continue;
    for (const prize of form.prizes.filter((one) => one.PrizeMechanism !== 'MLQ' && isDue(one, rank))) {
      const isInPoints = prize.PrizeType === 'SCR' && prize.ScoreType === scoreTypes.points;
      const amount = prize.PrizeValue ?? 0;
      if (isInPoints && amount) book(world, { uid, score: 'points', amount, kind: 'Form', text, time: form.end });
      else if (prize.Reward) give(world, uid, prize.Reward.RewardUId, form.end);
    }
  }
  for (const run of runsOf(world).values()) if (run.formId === form.id && run.status === 'CMP') run.status = 'FIN';
}
