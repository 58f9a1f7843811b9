import type { Activity, ActivityAggregate, ActivityTransaction, ScoreLine } from '#/data/records';
import { SeededRandom } from '../../world/SeededRandom';
import { monthStart, timeText } from '../../world/clock';
import { book } from '../../world/ledger';
import { scoreTypes, scoreValues } from '../../world/scores';
import { isNew } from '../../world/people';
import { localized } from '../../world/texts';
import { productText } from '../../world/productText';
import { featureState, type World } from '../../world/World';

interface ActivityPlan {
  uid: string;
  parentUId: string | null;
  name: string;
  icon: string;
  /** points for one */
  score: number;
  /** in liras, for one */
  price: number;
  unitId: number;
}

const plan = (
  uid: string,
  parentUId: string | null,
  name: string,
  icon: string,
  score = 0,
  price = 0,
): ActivityPlan => ({ uid, parentUId, name, icon, score, price, unitId: 1 });

const plans = [
  plan('a10', null, productText('Cihaz Satışı', 'Device Sales'), productText('mobile alt')),
  plan('a1', 'a10', productText('Telefon', 'Phone'), productText('mobile alt'), 10, 24_000),
  plan('a2', 'a10', productText('Tablet'), productText('tablet alt'), 8, 12_000),
  plan('a3', 'a10', localized('Aksesuar', 'Accessory'), productText('headphones'), 3, 750),
  plan('a20', null, localized('Hizmet', 'Services'), 'hands helping'),
  plan('a4', 'a20', localized('Sigorta', 'Insurance'), 'shield alt', 12, 1500),
  plan('a5', 'a20', localized('Eğitim', 'Training'), 'book', 5),
  plan('a6', 'a20', localized('Mağaza Ziyareti', 'Shop Visit'), 'store', 4),
];

export interface Sale {
  id: number;
  code: string;
  uid: string;
  activityUId: string;
  quantity: number;
  /** "DEC" declared, "CMP" approved, "CNL" canceled */
  status: string;
  time: number;
  actorCode: string | null;
  explanation?: string;
  fields?: { Code: string; Value: string }[];
}

/** Activities that are listed more often are sold more often. */
const assortment = ['a1', 'a1', 'a1', 'a1', 'a2', 'a2', 'a2', 'a3', 'a3', 'a4', 'a5', 'a6'];
const assortmentOfFirstUser = ['a1', 'a1', 'a2', 'a2', 'a2', 'a2', 'a3', 'a3', 'a4', 'a4', 'a5', 'a6'];

/** Units that the best sellers have sold this month, by user. */
const topSellers: Record<string, number> = { u9: 94, u17: 88, u30: 85, u41: 81, u1: 77 };

/** The activity id that means all activities. */
export const anyActivity = '1';

/** The months that users can look at; 0 is the current one. */
const monthsBack = [0, 1, 2, 3, 4, 5];

/**
 * Missions, rankings and points are computed from these sales. The current month has as many as any other, so that the
 * app doesn't look empty on the first days of a month.
 */
export const salesOf = featureState((world): Sale[] => {
  const random = new SeededRandom('sales');
  const sales: Sale[] = [];
  for (const person of world.people.all) {
    if (isNew(person)) continue;
    // Managers sell less.
    const pace = topSellers[person.uid] ?? (person.roles.length ? random.between(6, 18) : random.between(20, 74));
    for (const back of monthsBack) {
      const begin = monthStart(world.openedAt, -back);
      const end = back ? monthStart(world.openedAt, 1 - back) : world.openedAt;
      let missing = back ? Math.round((pace * random.between(70, 110)) / 100) : pace;
      while (missing > 0) {
        const luck = random.between(1, 20);
        const sale: Sale = {
          id: 0,
          code: '',
          uid: person.uid,
          activityUId: random.pick(person.uid === 'u1' ? assortmentOfFirstUser : assortment),
          quantity: Math.min(missing, random.between(1, 6)),
          // No sale of a past month still awaits approval.
          status: luck === 1 ? 'CNL' : luck < 5 && !back ? 'DEC' : 'CMP',
          time: begin + random.next() * (end - begin),
          actorCode: random.between(1, 3) === 1 ? `C${random.between(1, 40)}` : null,
        };
        sales.push(sale);
        if (sale.status !== 'CNL') missing -= sale.quantity;
      }
    }
  }
  for (const [i, sale] of sales.sort((a, b) => a.time - b.time).entries()) {
    Object.assign(sale, { id: i + 1, code: `S${10_001 + i}` });
    if (sale.status === 'CMP') bookSale(world, sale, sale.time);
  }
  return sales;
});

function leaves(): ActivityPlan[] {
  return plans.filter((plan) => plan.parentUId);
}

/** by uid and by code */
const plansBy = new Map(plans.flatMap((one) => [one.uid, one.uid.toUpperCase()].map((key) => [key, one])));

export const activityPlan = (uidOrCode: string): ActivityPlan | undefined => plansBy.get(uidOrCode);

function activityRecord(plan: ActivityPlan): Activity & {
  Icon: string;
  IsSystem: boolean;
  ParentActivityName?: string;
  ParentActivityOrdinal?: number;
} {
  const parent = plans.find((one) => one.uid === plan.parentUId);
  const offers = plan.score
    ? [{ ActivityOfferScoreId: plans.indexOf(plan) + 700, Score: plan.score, ScoreType: scoreTypes.points }]
    : [];
  return {
    ActivityUId: plan.uid,
    Code: plan.uid.toUpperCase(),
    Name: plan.name,
    Icon: plan.icon,
    Ordinal: plans.indexOf(plan) + 1,
    ParentActivityUId: plan.parentUId,
    ...(parent ? { ParentActivityName: parent.name, ParentActivityOrdinal: plans.indexOf(parent) + 1 } : {}),
    UnitId: plan.unitId,
    IsBasis: Boolean(plan.parentUId),
    IsSystem: false,
    ActivityOfferScores: offers,
  };
}

export function activityCatalog(): Activity[] {
  return leaves().map(activityRecord);
}

/** Returns the tree of activities from which users choose on the performance screens. */
export function activityGroups(specialty: string) {
  const all = {
    ...activityRecord(plan(anyActivity, null, localized('Tümü', 'All'), 'list')),
    Code: anyActivity,
    Ordinal: 0,
  };
  const parents = plans.filter((plan) => !plan.parentUId);
  return [
    {
      Code: specialty,
      Activities: [
        all,
        ...parents.map((parent) => ({
          ...activityRecord(parent),
          SpecialtyCode: specialty,
          Children: plans
            .filter((plan) => plan.parentUId === parent.uid)
            .map((plan) => ({ ...activityRecord(plan), SpecialtyCode: specialty })),
        })),
      ].map((activity) => ({ ...activity, SpecialtyCode: specialty })),
    },
  ];
}

/** Returns true if the sale belongs to the activity or to one of its children. */
export function isUnder(sale: Pick<Sale, 'activityUId'>, activityUId: string): boolean {
  if (!activityUId || activityUId === anyActivity) return true;
  return sale.activityUId === activityUId || activityPlan(sale.activityUId)?.parentUId === activityUId;
}

/** Returns the user's sales from `begin` to `end`, including those that await approval. */
export function soldBy(world: World, uid: string, begin: number, end: number): Sale[] {
  return salesOf(world).filter(
    (sale) => sale.uid === uid && sale.status !== 'CNL' && sale.time >= begin && sale.time < end,
  );
}

export const unitsIn = (sales: Sale[]) => sales.reduce((sum, { quantity }) => sum + quantity, 0);

export function saleRecord(sale: Sale): ActivityTransaction {
  const plan = activityPlan(sale.activityUId) as ActivityPlan;
  const quantity = sale.status === 'CNL' ? -1 : sale.quantity;
  return {
    TransactionId: sale.id,
    Code: sale.code,
    ActivityUId: plan.uid,
    ActivityDetail: activityRecord(plan),
    CurrentStatus: sale.status,
    Quantity: sale.status === 'DEC' ? null : quantity,
    DeclareQuantity: quantity,
    DeclareActorCode: sale.actorCode,
    TransactionTime: timeText(sale.time),
    UnitId: plan.unitId,
    TotalUnitValue: sale.status === 'CMP' ? sale.quantity : null,
    DeclareTotalUnitValue: sale.quantity,
    IsInstantlyScore: false,
    ActivityTransactionScores: scoresOf(sale),
    Explanation: sale.explanation ?? '',
    ActivityTransactionFieldValues: sale.fields ?? [],
  };
}

function scoresOf(sale: Sale): ScoreLine[] {
  return [{ Score: pointsOf(sale), ScoreType: scoreTypes.points }];
}

export function pointsOf(sale: Sale): number {
  return (activityPlan(sale.activityUId)?.score ?? 0) * sale.quantity;
}

/** Returns totals for the children of an activity, or for the top level. */
export function aggregateSales(sales: Sale[], activityUId: string): ActivityAggregate[] {
  const level = plans.filter((plan) => plan.parentUId === (activityUId && activityUId !== '1' ? activityUId : null));
  return level.flatMap((plan) => {
    const own = sales.filter((sale) => sale.status !== 'CNL' && isUnder(sale, plan.uid));
    if (!own.length) return [];
    const approved = own.filter((sale) => sale.status === 'CMP');
    const sum = (list: Sale[], value: (sale: Sale) => number) => list.reduce((total, sale) => total + value(sale), 0);
    return [
      {
        ActivityUId: plan.uid,
        Activity: activityRecord(plan),
        TotalQuantity: sum(own, (sale) => sale.quantity),
        EarnedTotalQuantity: sum(approved, (sale) => sale.quantity),
        TotalScore: sum(own, pointsOf),
        ScoreTypes: scoreValues(sum(own, pointsOf), 'points', sum(approved, pointsOf)),
        UnitId: plan.unitId,
      },
    ];
  });
}

export function bookSale(world: World, sale: Sale, time: number): void {
  const text = activityPlan(sale.activityUId)?.name ?? '';
  book(world, { uid: sale.uid, score: 'points', amount: pointsOf(sale), kind: 'Activity', text, time });
}
