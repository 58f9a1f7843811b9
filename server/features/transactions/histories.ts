import type { ScoreLine } from '#/data/records';
import { own } from '../../access';
import { isWithin, newestFirst, page } from '../../lists';
import type { Call, Routes } from '../../router';
import { timeText } from '../../world/clock';
import { entryRecord, type Entry } from '../../world/ledger';
import { nameOf } from '../../world/people';
import { scoreTypeIds, scoreTypes, scoreValues } from '../../world/scores';
import { missionsOf } from '../missions/missionSeeds';
import { lastSecond, statusOf, type MissionPlan } from '../missions/plans';
import { pendingPoints } from '../missions/prizes';
import { takesPart } from '../missions/ranking';
import { holdingRecord, holdingsOf } from '../rewards/rewards';

function entries(call: Call, ...kinds: Entry['kind'][]): Entry[] {
  const uid = call.person.uid;
  const within = isWithin(call.query);
  return newestFirst(
    call.world.ledger.filter((entry) => entry.uid === uid && kinds.includes(entry.kind) && within(entry.time)),
  );
}

const total = (list: Entry[]) => scoreValues(list.reduce((sum, entry) => sum + Math.abs(entry.amount), 0));

/** Returns the user's missions that ended in the requested period. */
function endedMissions(call: Call): MissionPlan[] {
  const { world } = call;
  const { uid } = call.person;
  const within = isWithin(call.query);
  return missionsOf(world).all.filter(
    (plan) =>
      within(plan.end - 1) && ['FIN', 'END'].includes(statusOf(plan, world.clock.now())) && takesPart(world, plan, uid),
  );
}

/** Returns the points from missions, running ones included: some levels pay as soon as they are completed. */
function missionPoints(call: Call): { plan: MissionPlan; paid: Entry[] }[] {
  const paid = entries(call, 'Mission');
  return [...new Set(paid.map(({ missionId = 0 }) => missionId))].flatMap((id) => {
    const plan = missionsOf(call.world).byId.get(id);
    return plan ? [{ plan, paid: paid.filter(({ missionId }) => missionId === id) }] : [];
  });
}

function line(entry: Entry): ScoreLine[] {
  return [{ Score: Math.abs(entry.amount), ScoreType: scoreTypes[entry.score] }];
}

function totalScore(Value: number) {
  const { Abbreviation, Icon } = scoreTypes.points;
  return [{ ScoreTypeId: scoreTypeIds.points, Abbreviation, Icon, Value }];
}

/** Managers of this tenant earn points from their team's sales. */
const sharingTenant = 170;

/** Returns the sum of what `Rewards/Scores/Aggregated` lists by source. */
function teamEarnings(call: Call) {
  if (call.world.tenant.id !== sharingTenant || !call.person.roles.includes('MNG')) return [];
  const earned = entries(call, ...kindsIn(call));
  const Value = earned.reduce((sum, { amount }) => sum + amount, 0);
  const sums = { RewardUType: 'CMN', TotalEarnedReward: earned.length, TotalScore: totalScore(Value) };
  return earned.length ? [sums] : [];
}

const rewardTotals = (call: Call) => {
  const within = isWithin(call.query);
  const rewards = holdingsOf(call.world, call.person.uid)
    .filter((holding) => within(holding.time))
    .map((holding) => holdingRecord(holding));
  const wanted = call.query.list('rewardUType');
  // Purchases are only included on request.
  const totals = (wanted.length ? wanted : ['BDG']).flatMap((RewardUType) => {
    const ofType = rewards.filter((reward) => reward.RewardUType === RewardUType);
    const Value = ofType.reduce((sum, reward) => sum + (reward.ScoreInfos?.[0]?.Value ?? 0), 0);
    return ofType.length ? [{ RewardUType, TotalEarnedReward: ofType.length, TotalScore: totalScore(Value) }] : [];
  });
  return wanted.length ? totals : [...totals, ...teamEarnings(call)];
};

/** `BDG` and `MXN` ask for the points of badges, everything else for those of sales. */
const kindsIn = ({ query }: Call): Entry['kind'][] => {
  const isWithoutPoints = query.text('hasScore') === 'false';
  if (isWithoutPoints) return [];
  const types = [...query.list('rewardUType'), query.text('rootTransactionType')].filter(Boolean);
  return types.includes('BDG') || types.includes('MXN') ? ['Reward'] : ['Activity'];
};

const rewardScores = (call: Call) =>
  entries(call, ...kindsIn(call)).map((entry) => ({
    RewardTransactionId: entry.id,
    SourceActivityName: entry.kind === 'Activity' ? entry.text : '',
    SourceMissionName: entry.kind === 'Activity' ? '' : entry.text,
    SourcePartyName: nameOf(call.person),
    SourceRewardUType: entry.kind === 'Reward' ? 'BDG' : null,
    TransactionTime: timeText(entry.time),
    RewardTransactionScores: line(entry),
  }));

export const histories: Routes = {
  [`GET /api/${own}/ScoreTransactions`]: (call) =>
    page(entries(call, 'Mission', 'Form', 'Activity', 'Manual', 'Order', 'Reward').map(entryRecord), call.query),
  [`GET /api/${own}/Rewards/Scores`]: (call) => page(rewardScores(call), call.query),
  'GET /api/Users/Current/Rewards/Scores/Aggregated'(call) {
    const byName = new Map<string, Entry[]>();
    for (const entry of entries(call, ...kindsIn(call))) {
      byName.set(entry.text, [...(byName.get(entry.text) ?? []), entry]);
    }
    const rows = [...byName].map(([SourceName, list]) => ({
      RewardTransactionId: list[0]?.id,
      SourceName,
      TotalQuantity: list.length,
      Scores: [{ TotalScore: list.reduce((sum, entry) => sum + entry.amount, 0), ScoreType: scoreTypes.points }],
      TransactionTime: timeText(list[0]?.time ?? 0),
    }));
    return page(rows, call.query);
  },
  [`GET /api/${own}/Missions/PrizeScores`](call) {
    const kind = call.query.text('missionUType');
    const all = missionPoints(call).filter(({ plan }) => !kind || plan.kind === kind);
    return page(
      all.map(({ plan, paid }) => ({
        Mission: {
          MissionId: plan.id,
          Name: plan.name,
          BeginTime: timeText(plan.begin),
          EndTime: lastSecond(plan),
        },
        TotalScore: total(paid),
      })),
      call.query,
    );
  },
  [`GET /api/${own}/ManuelTransaction/{type}`]: (call) =>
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
  [`GET /api/${own}/OrderTransactions/{type}`](call) {
    const { type = '' } = call.params;
    const spent = entries(call, 'Order').filter((entry) => (entry.channel === 'TALQORA') === (type === 'TALQORA'));
    const isCard = type === 'Fundrix';
    return page(
      spent.map((entry) => ({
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

  [`GET /api/${own}/ManuelTransaction/Aggregated`]: (call) =>
    ['I', 'O'].flatMap((ActionType) => {
      const found = entries(call, 'Manual').filter((entry) => (entry.amount < 0 ? 'O' : 'I') === ActionType);
      const sums = { ChannelCode: 'BRELLIUM', ActionType, TotalCount: found.length, ScoreInfos: total(found) };
      return found.length ? [sums] : [];
    }),
  [`GET /api/${own}/OrderTransactions/Aggregated`](call) {
    const orders = entries(call, 'Order');
    return orders.length ? [{ TotalCount: orders.length, ScoreInfos: total(orders) }] : [];
  },
  [`GET /api/${own}/{Rewards/Aggregated,AggregatedRewards}`]: rewardTotals,
  [`GET /api/${own}/Missions/Aggregated`](call) {
    const { world } = call;
    const { uid } = call.person;
    const within = isWithin(call.query);
    const now = world.clock.now();
    return ['COM', 'IND'].map((MissionUType) => {
      const ended = endedMissions(call).filter((plan) => plan.kind === MissionUType);
      const running = missionsOf(world).all.filter(
        (plan) =>
          plan.kind === MissionUType && within(now) && statusOf(plan, now) === 'CON' && takesPart(world, plan, uid),
      );
      const earned = total(missionPoints(call).flatMap(({ plan, paid }) => (plan.kind === MissionUType ? paid : [])));
      const pending = running.reduce((sum, plan) => sum + pendingPoints(world, plan, uid), 0);
      return {
        MissionUType,
        ContinueMissionCount: running.length,
        CompletedMissionCount: ended.length,
        TotalScore: earned.map((info) => ({ ...info, Value: (info.Value ?? 0) + pending })),
      };
    });
  },
};
