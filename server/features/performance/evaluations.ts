/*
 * Computes the figures by which a user's performance is shown, each for this month and the last. A
 * table of plans says how a figure is named, measured and calculated; `evaluation` runs a plan for
 * both months and forms the record, and `dashboard` adds the parts of the main figures. Some
 * values come from sales, others from a seeded random source. The plan's `uid` links all of this,
 * and its position in the table determines ordinals and type ids.
 */
import { settings } from '#/config/settings';
import type { Evaluation, EvaluationDashboardItem, ValueInfo } from '#/data/records';
import { SeededRandom } from '../../world/SeededRandom';
import { monthStart } from '../../world/clock';
import { isNew } from '../../world/people';
import { localized } from '../../world/texts';
import type { World } from '../../world/World';
import { activityCatalog, anyActivity, isUnder, unitsIn, pointsOf, salesOf, soldBy } from '../transactions/sales';

/**
 * Describes one figure independently of user and month, so that adding a figure means adding a
 * plan.
 */
interface EvaluationPlan {
  uid: string;
  code: string;
  name: string;
  icon: string;
  /**
   * Merged over the defaults in `valueInfo`; an `Id` given here replaces the default 1.
   */
  unit: Pick<ValueInfo, 'ValueInfoType' | 'Abbreviation' | 'Icon'> & { Id?: number };
  /**
   * Holds the uids of other plans, which must be in `plans` too, because `dashboard` looks them up
   * there.
   */
  parts: string[];
  /**
   * Takes a period whose end is exclusive. The random figures ignore the end and depend on the
   * beginning alone.
   */
  value(world: World, uid: string, begin: number, end: number): number;
}

/** With the id 7, the app doesn't put the unit before a total, as it does with currencies. */
const points = { Id: 7, ValueInfoType: 'SCR', Abbreviation: localized('puan', 'points'), Icon: 'star' };
const percent = { ValueInfoType: 'PER', Abbreviation: '%' };

/** Returns random values that nothing in the data causes. They stay the same for a user and month. */
const randomRate = (name: string, low: number, high: number) => (world: World, uid: string, begin: number) => {
  // Unknown and new users get 0, so they don't start with made-up results.
  const person = world.people.byUId.get(uid);
  if (!person || isNew(person)) return 0;
  // The seed contains the exact beginning, so callers must pass the same month start to get the
  // same value. Bounds are multiplied by ten and the draw divided again to allow one decimal: 873
  // becomes 87.3.
  return new SeededRandom(`${name} ${uid} ${begin}`).between(low * 10, high * 10) / 10;
};

/** Days in a row. The app shows last month's number as the record, so this month's is never higher. */
const randomCount = (name: string) => (world: World, uid: string, begin: number) => {
  // The two ranges share only the 5, so rounding can't lift a value from the later range above one
  // from the earlier.
  const [low, high] = begin < monthStart(world.openedAt) ? [5, 9] : [1, 5];
  return Math.round(randomRate(name, low, high)(world, uid, begin));
};

/** Returns the percentage of a user's customers who were satisfied in the month that starts at `begin`. */
export const satisfactionOf = randomRate('nps', 70, 99);

/** Points from all sales, or from those of one activity. */
const pointsFrom = (activityUId: string) => (world: World, uid: string, begin: number, end: number) =>
  soldBy(world, uid, begin, end).reduce((sum, sale) => (isUnder(sale, activityUId) ? sum + pointsOf(sale) : sum), 0);

/**
 * Derives one plan per activity of the catalog. The prefix keeps these uids apart from `e1` to
 * `e6`.
 */
const kinds = activityCatalog().map(({ ActivityUId, Code = '', Name = '', Icon = '' }): EvaluationPlan => ({
  uid: `points-${ActivityUId}`,
  code: Code,
  name: Name,
  icon: Icon,
  unit: points,
  parts: [],
  value: pointsFrom(ActivityUId),
}));

/** Returns the percentage of units whose sale was canceled. */
function canceledRate(world: World, uid: string, begin: number, end: number): number {
  // Starts from all sales of the user, since canceled ones are needed both as the part and within
  // the total.
  const all = salesOf(world).filter((sale) => sale.uid === uid && sale.time >= begin && sale.time < end);
  const lost = all.filter(({ status }) => status === 'CNL');
  // Rounds to one decimal by way of thousandths: 1 canceled unit out of 30 gives 33 and then 3.3.
  // Without sales the rate is 0, which avoids a division by zero.
  return all.length ? Math.round((unitsIn(lost) * 1000) / unitsIn(all)) / 10 : 0;
}

/**
 * The order matters: `dashboard` takes the first four, and ordinals follow the position. The plans
 * per activity come last, so they get their own evaluations without becoming main figures.
 */
const plans: EvaluationPlan[] = [
  {
    uid: 'e1',
    code: settings.pieEvaluationCode,
    name: localized('Satış Puanı', 'Sales Points'),
    icon: 'chart line',
    unit: points,
    parts: kinds.map(({ uid }) => uid),
    value: pointsFrom(anyActivity),
  },
  {
    uid: 'e2',
    code: 'COUNT',
    name: localized('Satış Adedi', 'Units Sold'),
    icon: 'shopping bag',
    unit: { ValueInfoType: 'CNT' },
    parts: [],
    value: (world, uid, begin, end) => unitsIn(soldBy(world, uid, begin, end)),
  },
  {
    uid: 'e3',
    code: 'NPS',
    name: localized('Müşteri Memnuniyeti', 'Customer Satisfaction'),
    icon: 'smile',
    unit: percent,
    parts: [],
    value: satisfactionOf,
  },
  {
    uid: 'e4',
    code: 'CANCEL',
    name: localized('İptal Oranı', 'Cancellation Rate'),
    icon: 'ban',
    unit: percent,
    parts: [],
    value: canceledRate,
  },
  {
    uid: 'e5',
    code: 'SGS',
    name: localized('SGS Günlük', 'SGS Daily'),
    icon: 'bolt',
    unit: { ValueInfoType: 'CNT' },
    parts: [],
    value: randomCount('sgs'),
  },
  {
    uid: 'e6',
    code: 'UOH',
    name: localized('UOH Günlük', 'UOH Daily'),
    icon: 'clock',
    unit: { ValueInfoType: 'CNT' },
    parts: [],
    value: randomCount('uoh'),
  },
  ...kinds,
];

export function evaluationPlan(uid: string): EvaluationPlan | undefined {
  return plans.find((plan) => plan.uid === uid);
}

/**
 * The unit is spread last so that its fields override the defaults: points end up with the id 7,
 * while percentages and counts keep 1.
 */
export function valueInfo(plan: EvaluationPlan, value: number): ValueInfo {
  return {
    Id: 1,
    Name: plan.name,
    Value: value,
    EarnedValue: value,
    IsHidden: false,
    IsEarnedHidden: false,
    ...plan.unit,
  };
}

function evaluation(world: World, uid: string, id: string): Evaluation {
  // Callers must pass the uid of an existing plan; the cast only tells the compiler so.
  const plan = evaluationPlan(id) as EvaluationPlan;
  const now = world.clock.now();
  // Asks for the whole current month up to the start of the next, so the figure grows as the month
  // goes on and is compared with a complete month.
  const current = plan.value(world, uid, monthStart(now), monthStart(now, 1));
  const previous = plan.value(world, uid, monthStart(now, -1), monthStart(now));
  // The growth is relative to last month: from 40 to 50 it is 25. It is set to 0 if last month was
  // 0, as there is nothing to divide by.
  return {
    EvaluationUId: plan.uid,
    Code: plan.code,
    Name: plan.name,
    Ordinal: plans.indexOf(plan) + 1,
    Icon: plan.icon,
    GrowingRate: previous ? Math.round(((current - previous) / previous) * 100) : 0,
    CurrentValueInfos: [valueInfo(plan, current)],
    PreviousValueInfos: [valueInfo(plan, previous)],
    CurrentTransactionSummary: localized(
      `<p><b>${plan.name}</b> bu ay ${current}, geçen ay ${previous}.</p>`,
      `<p><b>${plan.name}</b>: ${current} this month, ${previous} last month.</p>`,
    ),
    EvaluationType: { EvaluationTypeId: plans.indexOf(plan) + 1 },
  };
}

/**
 * Keeps the order of the ids that were passed.
 */
export function evaluations(world: World, uid: string, ...ids: string[]): Evaluation[] {
  return ids.map((id) => evaluation(world, uid, id));
}

/** Returns the main figures with their parts. In a part, the value with the id -1 is its share of the main figure. */
export function dashboard(world: World, uid: string): EvaluationDashboardItem[] {
  // Reads the first value of a record, so the share must be appended after it and never put in
  // front.
  const valueOf = ({ CurrentValueInfos }: Evaluation) => CurrentValueInfos?.[0]?.Value ?? 0;
  return plans.slice(0, 4).map((plan) => {
    const RootEvaluation = evaluation(world, uid, plan.uid);
    const ChildrenEvaluation = plan.parts.map((part) => {
      const child = evaluation(world, uid, part);
      // Divides by 1 if the main figure is 0, which avoids a division by zero. A part of 30 in a
      // total of 120 gives 25; since each share is rounded separately, they needn't add up to 100.
      const Value = Math.round((valueOf(child) * 100) / (valueOf(RootEvaluation) || 1));
      const share = { Id: -1, Value, EarnedValue: Value, ValueInfoType: 'PER', Icon: 'percentage' };
      return { ...child, CurrentValueInfos: [...(child.CurrentValueInfos ?? []), share] };
    });
    return { id: plan.uid, RootEvaluation, ChildrenEvaluation };
  });
}
