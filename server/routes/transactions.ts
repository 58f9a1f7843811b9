/*
 * Answers what one person has earned, spent and declared, by narrowing the world's ledger, sales,
 * missions and reward holdings to that person and the period asked about. The reading handlers
 * share a few helpers that do this narrowing, then shape what is left into records, and mostly let
 * the query cut the list into a page. The writing handlers change the same world, so a later read
 * sees their effect at once. Failure has two forms: an ordinary answer with IsError set, or a
 * thrown Refusal.
 */
import type { ActivityDeclaration, ActivityPartyTransaction, Customer, ScoreLine, ValueInfo } from '#/data/records';
import { holds, page } from '../paging';
import { Refusal, Reply, type Call, type Routes } from '../router';
import {
  activityCatalog,
  activityGroups,
  activityPlan,
  aggregateSales,
  cancelSale,
  declareSale,
  forwardSale,
  isUnder,
  saleRecord,
  type Sale,
} from '../world/activities';
import { timeText } from '../world/clock';
import { entryRecord, type Entry } from '../world/ledger';
import { pointsWon, statusOf, takesPart, type MissionPlan } from '../world/missions';
import { holdingRecord, holdingsOf } from '../world/rewards';
import { scoreTypes } from '../world/scores';
import { isWithin, newestFirst, personOf } from './subject';

/**
 * Becomes part of the route keys, so one handler is written for both forms of the path. The
 * handler itself doesn't tell them apart; personOf works out from the call whose data is meant.
 */
const both = '{Users/Current,Users/{user}}';

/**
 * An entry has to match the person, one of the kinds and the period. The kinds must be named:
 * without any, the result is empty, since nothing is included in an empty list.
 */
function entries(call: Call, ...kinds: Entry['kind'][]): Entry[] {
  const uid = personOf(call).uid;
  const within = isWithin(call);
  return newestFirst(
    call.world.ledger.filter(
      (entry) => entry.uid === uid && kinds.includes(entry.kind) && within(entry.time),
    ),
  );
}

/**
 * An empty list of statuses means no filter on status, not that no sale matches. The period and
 * the activity narrow the result further.
 */
function sales(call: Call): Sale[] {
  const uid = personOf(call).uid;
  const within = isWithin(call);
  const statuses = call.query.list('statuses');
  return newestFirst(
    call.world.sales.filter(
      (sale) =>
        sale.uid === uid &&
        within(sale.time) &&
        (!statuses.length || statuses.includes(sale.status)) &&
        isUnder(sale, call.query.text('activityUId')),
    ),
  );
}

/**
 * Value and EarnedValue are the same here: 120 gives one row with 120 in both. They come after the
 * spread, so they win over fields of the same name in the score type.
 */
const inPoints = (value: number): ValueInfo[] => [
  { Id: 1, ...scoreTypes.points, Value: value, EarnedValue: value, ValueInfoType: 'SCR' },
];
/**
 * Adds up sizes without their signs, so entries of -20 and -30 give 50. Entries of opposite signs
 * would not cancel out, so callers that need a direction must separate them first.
 */
const total = (list: Entry[]) => inPoints(list.reduce((sum, entry) => sum + Math.abs(entry.amount), 0));

/** Somebody's missions that came to their end in the period that is asked about. */
function endedMissions(call: Call): MissionPlan[] {
  // An end within the period is not enough, because the period may reach beyond now. The status at
  // the time of the world's clock must also say that the mission is over, so moving the clock
  // changes the result.
  const { world } = call;
  const { uid } = personOf(call);
  const within = isWithin(call);
  return world.missions.all.filter(
    (plan) =>
      within(plan.end) &&
      ['FIN', 'END'].includes(statusOf(plan, world.clock.now())) &&
      takesPart(world, plan, uid),
  );
}

/**
 * Drops the sign, so whoever needs the direction must give it separately, as the manual
 * transactions do with ActionType. The score type is the entry's own, not necessarily points.
 */
function line(entry: Entry): ScoreLine[] {
  return [{ Score: Math.abs(entry.amount), ScoreType: scoreTypes[entry.score] }];
}

/**
 * Gives one row for each reward type that the person holds in the period, and none for a type
 * without holdings. Two badges worth 10 and 20 become a count of 2 and a Value of 30. An empty
 * rewardUType asks for both types.
 */
const rewardTotals = (call: Call) => {
  const within = isWithin(call);
  const own = holdingsOf(call.world, personOf(call).uid).filter((holding) => within(holding.time));
  const rewards = own.map((holding) => holdingRecord(holding));
  const wanted = call.query.list('rewardUType');
  return ['BDG', 'GDS']
    .filter((type) => !wanted.length || wanted.includes(type))
    .flatMap((RewardUType) => {
      const ofType = rewards.filter((reward) => reward.RewardUType === RewardUType);
      // Counts just the first score of a reward. One without scores adds 0 but is still part of
      // TotalEarnedReward.
      const Value = ofType.reduce((sum, reward) => sum + (reward.ScoreInfos?.[0]?.Value ?? 0), 0);
      return ofType.length
        ? [{ RewardUType, TotalEarnedReward: ofType.length, TotalScore: [{ ...scoreTypes.points, Value }] }]
        : [];
    });
};

/**
 * Mixes two kinds of entries in one list. The reader tells them apart by the source fields: an
 * activity has its text as the name and a null reward type, while a reward has an empty name and
 * BDG.
 */
const rewardScores = (call: Call) =>
  entries(call, 'Reward', 'Activity').map((entry) => ({
    RewardTransactionId: entry.id,
    SourceActivityName: entry.kind === 'Activity' ? entry.text : '',
    SourceMissionName: '',
    SourcePartyName: '',
    SourceRewardUType: entry.kind === 'Reward' ? 'BDG' : null,
    TransactionTime: timeText(entry.time),
    RewardTransactionScores: line(entry),
  }));

export const transactions: Routes = {
  // Only reads, although it is a POST.
  [`POST /api/${both}/ActivityTransactions/Last`]: (call) => page(sales(call).map(saleRecord), call.query),
  // An entry kind that isn't named here stays out of the score list.
  [`GET /api/${both}/ScoreTransactions`]: (call) =>
    page(
      entries(call, 'Mission', 'Form', 'Activity', 'Manual', 'Order', 'Reward').map(entryRecord),
      call.query,
    ),
  [`GET /api/${both}/Rewards/Scores`]: (call) => page(rewardScores(call), call.query),
  'GET /api/Users/Current/Rewards/Scores/Aggregated'(call) {
    // Groups by the entry's text. Entries keep their order inside a group, so the first of each
    // list is the newest, and the id and time of the row are taken from it.
    const byName = new Map<string, Entry[]>();
    for (const entry of entries(call, 'Reward', 'Activity'))
      byName.set(entry.text, [...(byName.get(entry.text) ?? []), entry]);
    // Signs are kept in this sum, unlike in total: 40 and -10 give 30.
    const rows = [...byName].map(([SourceName, list]) => ({
      RewardTransactionId: list[0]?.id,
      SourceName,
      TotalQuantity: list.length,
      Scores: [
        { TotalScore: list.reduce((sum, entry) => sum + entry.amount, 0), ScoreType: scoreTypes.points },
      ],
      TransactionTime: timeText(list[0]?.time ?? 0),
    }));
    return page(rows, call.query);
  },
  [`GET /api/${both}/Missions/PrizeScores`](call) {
    // Without a missionUType, missions of both kinds stay in.
    const kind = call.query.text('missionUType');
    const own = endedMissions(call).filter((plan) => !kind || plan.kind === kind);
    return page(
      own.flatMap((plan) => {
        // A mission that brought the person 0 points is left out of the list, because 0 counts as
        // false below.
        const points = pointsWon(call.world, plan, personOf(call).uid);
        const Mission = {
          MissionId: plan.id,
          Name: plan.name,
          BeginTime: timeText(plan.begin),
          EndTime: timeText(plan.end),
        };
        return points ? [{ Mission, TotalScore: inPoints(points) }] : [];
      }),
      call.query,
    );
  },
  // The sign moves into ActionType, as the scores are given without one: -30 becomes O with a
  // score of 30. An amount of 0 counts as I.
  [`GET /api/${both}/ManuelTransaction/{type}`]: (call) =>
    page(
      entries(call, 'Manual').map((entry) => ({
        TransactionId: entry.id,
        Summary: entry.text,
        ActionType: entry.amount < 0 ? 'O' : 'I',
        ManuelTransactionScores: line(entry),
        TransactionTime: timeText(entry.time),
      })),
      call.query,
    ),
  [`GET /api/${both}/OrderTransactions/{type}`](call) {
    // The beginning of the text decides which of the order lists an entry belongs to. One type
    // gets the entries with this prefix, and each other type gets all the rest.
    const isOther = (entry: Entry) => entry.text.startsWith('Talqora');
    const own = entries(call, 'Order').filter((entry) =>
      call.params.type === 'TALQORA' ? isOther(entry) : !isOther(entry),
    );
    // Decides the shape of the rows, not which entries are chosen: card rows have TransactionTime
    // and a result code, the others have WinTime. Amount turns the sign round, so an entry of -200
    // is shown as 200.
    const isCard = call.params.type === 'Fundrix';
    return page(
      own.map((entry) => ({
        TransactionId: entry.id,
        Summary: entry.text,
        Amount: -entry.amount,
        ...(isCard
          ? { TransactionTime: timeText(entry.time), ResultCode: 'success' }
          : { WinTime: timeText(entry.time) }),
      })),
      call.query,
    );
  },

  [`GET /api/${both}/ManuelTransaction/Aggregated`]: (call) =>
    ['I', 'O'].flatMap((ActionType) => {
      // Splitting by sign comes before total, which ignores signs. Both directions use the same
      // test as the single transactions, so the counts agree with them. A direction without
      // entries gets no row.
      const own = entries(call, 'Manual').filter((entry) => (entry.amount < 0 ? 'O' : 'I') === ActionType);
      return own.length
        ? [{ ChannelCode: 'BRELLIUM', ActionType, TotalCount: own.length, ScoreInfos: total(own) }]
        : [];
    }),
  [`GET /api/${both}/OrderTransactions/Aggregated`](call) {
    const own = entries(call, 'Order');
    return own.length ? [{ TotalCount: own.length, ScoreInfos: total(own) }] : [];
  },
  [`GET /api/${both}/{Rewards/Aggregated,AggregatedRewards}`]: rewardTotals,
  [`GET /api/${both}/Missions/Aggregated`](call) {
    const { world } = call;
    const { uid } = personOf(call);
    const within = isWithin(call);
    const now = world.clock.now();
    // Both kinds get a row, even if all its numbers are 0.
    return ['COM', 'IND'].map((MissionUType) => {
      const ended = endedMissions(call).filter((plan) => plan.kind === MissionUType);
      // A running mission counts if it begins or ends in the period. For March, one from 20
      // February to 5 March counts because of its end.
      const running = world.missions.all.filter(
        (plan) =>
          plan.kind === MissionUType &&
          statusOf(plan, now) === 'CON' &&
          takesPart(world, plan, uid) &&
          (within(plan.begin) || within(plan.end)),
      );
      // Points come from ended missions alone; running ones are merely counted.
      return {
        MissionUType,
        ContinueMissionCount: running.length,
        CompletedMissionCount: ended.length,
        TotalScore: inPoints(ended.reduce((sum, plan) => sum + pointsWon(world, plan, uid), 0)),
      };
    });
  },
  [`GET /api/${both}/Activities/Aggregated`]: (call) =>
    aggregateSales(sales(call), call.query.text('activityUId')),

  [`GET /api/${both}/Activities/Param/{key}`]: ({ params }) => activityGroups(params.key ?? ''),
  'GET /api/Users/{user}/Activities/Param': () => activityGroups('ActivityPerformance'),
  'GET /api/Users/Current/Activities/Catalog': ({ query }) =>
    page(
      activityCatalog().filter((activity) => holds(activity.Name, query.text('query'))),
      query,
    ),

  'POST /api/Users/Current/ActivityTransactions'({ world, me, body }) {
    // The cast checks nothing at run time, so each field is treated as possibly missing.
    const {
      ActivityCode = '',
      ActorCode,
      Quantity,
      TransactionTime = '',
      Explanation,
      TransactionFieldValues,
      Code,
    } = body as Partial<ActivityDeclaration>;
    const activity = activityPlan(ActivityCode);
    const quantity = Number(Quantity);
    // The negated comparison also catches NaN, which Number gives for a missing or unreadable
    // quantity. Writing quantity <= 0 instead would let NaN through.
    if (!activity || !(quantity > 0))
      return { IsError: true, ErrorCode: '1', ErrorMessages: ['Ürün ve adet girmelisin.'] };
    // A missing or unreadable time gives NaN, which is falsy, so the sale gets the world's current
    // time. That clock may have been moved, so Date.now() would not do.
    const time = new Date(TransactionTime).getTime() || world.clock.now();
    const sale = declareSale(world, me, {
      activityUId: activity.uid,
      quantity,
      time,
      actorCode: ActorCode === undefined ? null : String(ActorCode),
      explanation: Explanation,
      fields: TransactionFieldValues,
      code: Code,
    });
    return { IsError: false, ErrorCode: null, ErrorMessages: [], Data: saleRecord(sale) };
  },
  'POST /api/Users/Current/ActivityPartyTransactions'({ world, me, body }) {
    const { Code = '', PartyCode } = body as Partial<ActivityPartyTransaction>;
    // Failure is reported in the body, as when declaring a sale, so the client has to look at
    // IsError.
    if (!forwardSale(world, me, Code, PartyCode))
      return { IsError: true, ErrorCode: '1', ErrorMessages: ['Bu işlem yöneticine iletilemedi.'] };
    return { IsError: false, ErrorCode: null, ErrorMessages: [], Data: { Code } };
  },
  'DELETE /api/Users/Current/ActivityTransactions'({ world, me, query }) {
    // Here failure is thrown with status 400, as the answer to a successful deletion has no
    // IsError field.
    if (!cancelSale(world, me, query.text('activityTransactionId')))
      throw new Refusal(400, '1', 'Bu işlem silinemez.');
    return {};
  },

  'GET /api/Customers'({ world, query }) {
    // An entry matches by name or by code. The code is made a string first, as holds is given text
    // in both cases.
    const found = world.customers.filter(
      (customer) => holds(customer.Name, query.text('query')) || holds(String(customer.Code), query.text('query')),
    );
    return page(found, query);
  },
  'POST /api/Customers'({ world, body }) {
    const customer = body as Customer;
    // Codes are compared as text, so 42 and "42" are the same code. The check comes before the
    // list is changed, so a refused customer leaves no trace.
    if (world.customers.some((known) => String(known.Code) === String(customer.Code)))
      throw new Refusal(400, '1', 'Bu kod kullanılıyor.');
    // Goes to the front, so the new customer is on the first page of an unfiltered list.
    world.customers.unshift(customer);
    return {};
  },
  'GET /api/Fundrix/UserCard': ({ world, me }) => world.cards.get(me.uid) ?? new Reply(200, null),
  'POST /api/Fundrix/UserCard'({ world, me, body }) {
    // Each person has one card, and a new one replaces it. Until there is one, the GET above
    // answers null with status 200.
    world.cards.set(me.uid, body as object);
    return { IsError: false, ErrorCode: null, ErrorMessages: [] };
  },
};
