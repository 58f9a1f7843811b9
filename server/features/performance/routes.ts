/*
 * Answers requests for trends, leaderboards and evaluations of users and teams. The path's
 * `figure` and `id` pick a measuring function through `measure`, which `trend` then calls once per
 * period and `leaderboard` once per party. Both take the first returned value for growth or rank,
 * so its place in the list matters. Nothing is stored here: figures are computed from the ledger,
 * the sales and the evaluation plans on request.
 */
import type { LeaderboardEntry, TrendPoint, ValueInfo } from '#/data/records';
import { own } from '../../access';
import { notFound } from '../../answers';
import type { Call, Routes } from '../../router';
import { timeText } from '../../world/clock';
import { earned } from '../../world/ledger';
import { membersOf, partyOf, teamsManagedBy } from '../../world/people';
import { lastPeriods, periodOf, periodValue, type Span } from '../../world/periods';
import { balances, scoreNames, scoreTypeIds, scoreValues } from '../../world/scores';
import { localized } from '../../world/texts';
import { isUnder, pointsOf, salesOf } from '../transactions/sales';
import { dashboard, evaluationPlan, evaluations, valueInfo } from './evaluations';

type Measure = (uids: string[], span: Span) => ValueInfo[];

/** Returns the function that measures what the path names, such as "Activities/a1" or "Scores/1". */
function measure(call: Call): Measure {
  const { world, params } = call;
  const id = params.id ?? '';
  if (params.figure === 'Evaluations') {
    const plan = evaluationPlan(id) ?? notFound(localized('Değerlendirme', 'The evaluation'));
    return (uids, { begin, end }) => {
      // Values of type PER are averaged over the users to one decimal, others are summed: 50, 60
      // and 65 give 1750 / 3, rounded to 583, so 58.3. Math.max keeps an empty group at 0 instead
      // of NaN.
      const sum = uids.reduce((all, uid) => all + plan.value(world, uid, begin, end), 0);
      return [
        valueInfo(
          plan,
          plan.unit.ValueInfoType === 'PER' ? Math.round((sum * 10) / Math.max(1, uids.length)) / 10 : sum,
        ),
      ];
    };
  }
  if (params.figure === 'Scores') {
    const name =
      scoreNames.find((one) => String(scoreTypeIds[one]) === id) ?? notFound(localized('Puan türü', 'The score'));
    return (uids, { begin, end }) => {
      // Negative entries are left out, so the figure is what was gained and not the balance. The
      // end is exclusive: an entry on the boundary of two adjoining spans counts once.
      const own = world.ledger.filter(
        (entry) =>
          uids.includes(entry.uid) &&
          entry.score === name &&
          entry.amount > 0 &&
          entry.time >= begin &&
          entry.time < end,
      );
      return scoreValues(
        own.reduce((sum, entry) => sum + entry.amount, 0),
        name,
      );
    };
  }
  return (uids, { begin, end }) => {
    const own = salesOf(world).filter(
      (sale) =>
        uids.includes(sale.uid) && sale.status !== 'CNL' && isUnder(sale, id) && sale.time >= begin && sale.time < end,
    );
    const approved = own.filter((sale) => sale.status === 'CMP');
    const sum = (list: typeof own, value: (sale: (typeof own)[number]) => number) =>
      list.reduce((all, sale) => all + value(sale), 0);
    // Quantity must stay first, because trend and leaderboard read element 0. The points get 2 as
    // their Id, since 1 is taken here.
    return [
      {
        Id: 1,
        Name: localized('Adet', 'QTY'),
        Value: sum(own, (sale) => sale.quantity),
        EarnedValue: sum(approved, (sale) => sale.quantity),
        ValueInfoType: 'CNT',
      },
      ...scoreValues(sum(own, pointsOf), 'points', sum(approved, pointsOf)).map((points) => ({ ...points, Id: 2 })),
    ];
  };
}

/** Returns the members of the requested team, or of all teams that the user manages. */
function managedPeople(call: Call): string[] {
  const { people } = call.world;
  const wanted = call.query.text('managedPartyUId');
  // Filtering the managed teams, instead of looking up the wanted one, gives an empty list for a
  // team that the user doesn't manage.
  const teams = teamsManagedBy(people, call.me).filter((team) => !wanted || team.uid === wanted);
  return teams.flatMap((team) => membersOf(people, team.uid).map((person) => person.uid));
}

/** Returns a point for each period, the current one last. */
function trend(call: Call, uids: string[]): TrendPoint[] {
  const values = measure(call);
  const kindId = call.query.text('periodId');
  // The loop below compares a value with the one before it, so it needs the oldest span first.
  const spans = lastPeriods(call.world.clock.now(), kindId, call.query.count('periodCount', 4)).reverse();
  let former = 0;
  return spans.map((span) => {
    const ValueInfos = values(uids, span);
    const value = ValueInfos[0]?.Value ?? 0;
    // From 40 to 50 gives 25, from 50 to 0 gives -100. After a zero there is nothing to divide by:
    // a value then counts as 100 and another zero as null. This covers the first point too,
    // because former starts at 0.
    const GrowingRate = former ? Math.round(((value - former) / former) * 100) : value ? 100 : null;
    former = value;
    return {
      PeriodValue: periodValue(kindId, span),
      BeginTime: timeText(span.begin),
      EndTime: timeText(span.end),
      GrowingRate,
      ValueInfos,
    };
  });
}

function leaderboard(call: Call, parties: { uid: string; people: string[] }[]): LeaderboardEntry[] {
  const values = measure(call);
  const span = periodOf(call.query.text('periodValue'), call.world.clock.now());
  const rows = parties.map(({ uid, people }) => ({
    Party: partyOf(call.world, uid),
    ValueInfos: values(people, span),
  }));
  // Equal values share a place and the next value takes the following number: 9, 7, 7, 4 and 0
  // become 1, 2, 2, 3 and -1. Zero means unranked.
  const places = (read: (value: ValueInfo | undefined) => number) => {
    const sorted = [...new Set(rows.map((row) => read(row.ValueInfos[0])))].sort((a, b) => b - a);
    return (row: (typeof rows)[number]) => (read(row.ValueInfos[0]) ? sorted.indexOf(read(row.ValueInfos[0])) + 1 : -1);
  };
  const rank = places((value) => value?.Value ?? 0);
  const earnedRank = places((value) => value?.EarnedValue ?? 0);
  // Unranked rows would come first with their -1, so they are sorted as rows.length + 1, a number
  // that no rank reaches.
  return rows
    .map((row) => ({ Rank: rank(row), EarnedRank: earnedRank(row), ...row }))
    .sort((a, b) => (a.Rank > 0 ? a.Rank : rows.length + 1) - (b.Rank > 0 ? b.Rank : rows.length + 1));
}

function everybody(call: Call) {
  const { people } = call.world;
  if (call.query.text('partyType') === 'GRP') {
    return people.teams.map((team) => ({
      uid: team.uid,
      people: membersOf(people, team.uid).map((person) => person.uid),
    }));
  }
  return people.all.filter(({ hasApp }) => hasApp).map(({ uid }) => ({ uid, people: [uid] }));
}

/**
 * The team trend measures the managed people as one group, whereas the team leaderboard ranks them
 * one by one.
 */
export const routes: Routes = {
  'GET /api/{Users/Current,Users/{user},Teammates/{colleague}}/{figure}/{id}/Trend': (call) =>
    trend(call, [call.person.uid]),
  [`GET /api/${own}/{figure}/{id}/Leaderboard`]: (call) => leaderboard(call, everybody(call)),
  'GET /api/{Users/Teams,Teams}/{figure}/{id}/Trend': (call) => trend(call, managedPeople(call)),
  'GET /api/{Users/Teams,Teams}/{figure}/{id}/Leaderboard': (call) =>
    leaderboard(
      call,
      managedPeople(call).map((uid) => ({ uid, people: [uid] })),
    ),

  [`GET /api/${own}/Evaluations/Performance`]: ({ world, person }) =>
    evaluations(world, person.uid, 'e1', 'e2', 'e3', 'e4'),
  'GET /api/Users/Current/Evaluations/{name}': ({ world, me }) => evaluations(world, me.uid, 'e1', 'e2', 'e3'),
  'GET /api/Users/Current/Evaluations/EvaluationHistory': ({ world, me }) => evaluations(world, me.uid, 'e5', 'e6'),
  'GET /api/Users/Current/Evaluations/CancellationRate': ({ world, me }) => evaluations(world, me.uid, 'e4'),
  [`GET /api/${own}/Evaluations/Dashboards`]: ({ world, person }) => dashboard(world, person.uid),
  'GET /api/Users/Current/Scores/Param/{key}': ({ world, me }) => balances(earned(world, me.uid)),
};
