import type { Activity, ActivityAggregate, ActivityTransaction, ScoreLine } from '#/data/records';
import { nextId } from '../../lists';
import { Chance } from '../../world/chance';
import { day, timeText } from '../../world/clock';
import { book } from '../../world/ledger';
import { nameOf, type Person } from '../../world/people';
import { scoreTypes } from '../../world/scores';
import { both } from '../../world/texts';
import { part, type World } from '../../world/World';
import { tell } from '../messages/messages';
import { countActivity } from '../missions/progress';

interface ActivityPlan {
  uid: string;
  parentUId: string | null;
  name: string;
  icon: string;
  /** points for one */
  score: number;
  unitId: number;
}

const plan = (uid: string, parentUId: string | null, name: string, icon: string, score = 0): ActivityPlan => ({
  uid,
  parentUId,
  name,
  icon,
  score,
  unitId: 1,
});

const plans = [
  plan('a10', null, both('Cihaz Satışı', 'Device Sales'), 'mobile alt'),
  plan('a1', 'a10', both('Telefon', 'Phone'), 'mobile alt', 10),
  plan('a2', 'a10', both('Tablet', 'Tablet'), 'tablet alt', 8),
  plan('a3', 'a10', both('Aksesuar', 'Accessory'), 'headphones', 3),
  plan('a20', null, both('Hizmet', 'Services'), 'hands helping'),
  plan('a4', 'a20', both('Sigorta', 'Insurance'), 'shield alt', 12),
  plan('a5', 'a20', both('Eğitim', 'Training'), 'book', 5),
  plan('a6', 'a20', both('Mağaza Ziyareti', 'Shop Visit'), 'store', 4),
];

export interface Sale {
  id: number;
  code: string;
  uid: string;
  activityUId: string;
  quantity: number;
  /** "DEC" declared, "CMP" approved, "CNL" cancelled */
  status: string;
  time: number;
  actorCode: string | null;
  explanation?: string;
  fields?: { Code: string; Value: string }[];
}

export const salesOf = part((world): Sale[] => {
  const chance = new Chance('sales');
  const sales: Sale[] = [];
  for (const person of world.people.all) {
    if (person.userName === 'can') continue;
    const count = person.uid === 'u1' ? 60 : chance.between(6, 14);
    for (let i = 0; i < count; i++) {
      const id = sales.length + 1;
      const sale: Sale = {
        id,
        code: `S${10_000 + id}`,
        uid: person.uid,
        activityUId: chance.pick(leaves()).uid,
        quantity: chance.between(1, 6),
        status: ['CMP', 'CMP', 'CMP', 'DEC', 'CMP', 'CNL'][i % 6] as string,
        time: world.openedAt - chance.next() * 120 * day,
        actorCode: i % 3 ? null : `C${chance.between(1, 40)}`,
      };
      if (person.uid === 'u1') countTowardsTarget(sale, i, world.openedAt);
      sales.push(sale);
      if (sale.status === 'CMP') bookSale(world, sale, sale.time);
    }
  }
  return sales;
});

/** The first person has sold what the monthly target on their home page shows: 77 pieces within its 18 days. */
function countTowardsTarget(sale: Sale, index: number, now: number): void {
  const age = (now - sale.time) / (120 * day);
  const isRecent = index < 26;
  sale.time = now - (isRecent ? age * 18 : 31 + age * 89) * day;
  if (isRecent) sale.quantity = index === 0 ? 5 : index % 2 ? 4 : 3;
}

function leaves(): ActivityPlan[] {
  return plans.filter((plan) => plan.parentUId);
}

export function activityPlan(uidOrCode: string): ActivityPlan | undefined {
  return plans.find((plan) => plan.uid === uidOrCode || plan.uid.toUpperCase() === uidOrCode);
}

function activityRecord(
  plan: ActivityPlan,
): Activity & {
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

/** Activities under their parents, as the performance screens offer them. */
export function activityGroups(specialty: string) {
  const all = {
    ...activityRecord({ uid: '1', parentUId: null, name: both('Tümü', 'All'), icon: 'list', score: 0, unitId: 1 }),
    Code: '1',
    Ordinal: 0,
  };
  const parents = plans.filter((plan) => !plan.parentUId);
  return [
    {
      Code: specialty,
      Name: both('Satış', 'Sales'),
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

/** Whether a sale belongs to an activity or to one under it; "1" is everything. */
export function isUnder(sale: Sale, activityUId: string): boolean {
  if (!activityUId || activityUId === '1') return true;
  return sale.activityUId === activityUId || activityPlan(sale.activityUId)?.parentUId === activityUId;
}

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

/** Totals of the level below the given activity. */
export function aggregateSales(sales: Sale[], activityUId: string): ActivityAggregate[] {
  const level = plans.filter(
    (plan) => plan.parentUId === (activityUId && activityUId !== '1' ? activityUId : null),
  );
  return level.flatMap((plan) => {
    const own = sales.filter((sale) => sale.status !== 'CNL' && isUnder(sale, plan.uid));
    if (!own.length) return [];
    const approved = own.filter((sale) => sale.status === 'CMP');
    const sum = (list: Sale[], value: (sale: Sale) => number) =>
      list.reduce((total, sale) => total + value(sale), 0);
    return [
      {
        ActivityUId: plan.uid,
        Activity: activityRecord(plan),
        TotalQuantity: sum(own, (sale) => sale.quantity),
        EarnedTotalQuantity: sum(approved, (sale) => sale.quantity),
        TotalScore: sum(own, pointsOf),
        ScoreTypes: [
          { Id: 1, ...scoreTypes.points, Value: sum(own, pointsOf), EarnedValue: sum(approved, pointsOf) },
        ],
        UnitId: plan.unitId,
      },
    ];
  });
}

/** What somebody reports as sold waits for approval, but moves the missions at once. */
export function declareSale(
  world: World,
  person: Person,
  sale: Omit<Sale, 'id' | 'uid' | 'status' | 'code'> & { code?: string },
): Sale {
  const known = salesOf(world).find(
    (one) => one.code === sale.code && one.uid === person.uid && one.status === 'DEC',
  );
  if (known) {
    countActivity(world, person.uid, known.activityUId, { declared: -known.quantity });
    Object.assign(known, sale);
    countActivity(world, person.uid, known.activityUId, { declared: known.quantity });
    return known;
  }
  const id = nextId(salesOf(world));
  const made: Sale = { ...sale, id, code: `S${10_000 + id}`, uid: person.uid, status: 'DEC' };
  salesOf(world).push(made);
  countActivity(world, person.uid, made.activityUId, { declared: made.quantity });
  return made;
}

/** Asks a manager to approve a sale, who hears of it as of any news. False: there is no such sale or manager. */
export function forwardSale(world: World, person: Person, code: string, managerCode?: string): boolean {
  const sale = salesOf(world).find((one) => one.code === code && one.uid === person.uid && one.status === 'DEC');
  const manager = world.people.all.find((one) => one.userName === managerCode && one.roles.includes('MNG'));
  if (!sale || !manager) return false;
  const text = both(
    `${nameOf(person)} bir satış için onayını bekliyor.`,
    `${nameOf(person)} is waiting for you to approve a sale.`,
  );
  tell(world, { kind: 'notification', uid: manager.uid, name: both('Onay bekleyen satış', 'A sale to approve'), text });
  return true;
}

/** From now on it counts as earned, and its points are there to be spent. */
export function approveSale(world: World, sale: Sale): void {
  const person = world.people.byUId.get(sale.uid);
  if (!person || sale.status !== 'DEC') return;
  sale.status = 'CMP';
  countActivity(world, person.uid, sale.activityUId, { declared: -sale.quantity, earned: sale.quantity });
  bookSale(world, sale, world.clock.now());
}

function bookSale(world: World, sale: Sale, time: number): void {
  const text = activityPlan(sale.activityUId)?.name ?? '';
  book(world, { uid: sale.uid, score: 'points', amount: pointsOf(sale), kind: 'Activity', text, time });
}

export function cancelSale(world: World, person: Pick<Person, 'uid'>, id: string): boolean {
  const sale = salesOf(world).find(
    (one) => String(one.id) === id && one.uid === person.uid && one.status === 'DEC',
  );
  if (!sale) return false;
  sale.status = 'CNL';
  countActivity(world, person.uid, sale.activityUId, { declared: -sale.quantity });
  return true;
}
