/*
 * Exercises the mission side of the back end through HTTP requests: lists, rankings, targets,
 * prizes and the daily quiz. Tests read figures with `get`, cause an event with `send` or
 * `control`, and read the same figures again. `control` resets the data, moves the clock, sells,
 * decides on sales and makes requests fail. The expected numbers, such as rank 8 or a total of 77,
 * hold only for the data as it is after a reset, so each test starts with one and a new token.
 */
import { beforeEach, expect, test } from 'vitest';
import type {
  ActivityAggregate,
  Commessage,
  Form,
  LeaderboardEntry,
  Mission,
  MissionAggregate,
  MissionGroup,
  PagedResult,
  ScoreTransaction,
  UserReward,
} from '#/data/records';
import { runBackEnd } from './testClient';

const { get, control, signIn, send } = runBackEnd();

let token: string;
beforeEach(async () => {
  await control('reset');
  token = await signIn();
});

/**
 * Finds the running race by name in group 7. The cast hides a miss: if no such mission has the
 * status CON, the result is undefined and the caller fails when it reads `MissionId`.
 */
const raceOf = async () => {
  const { Data } = await get<PagedResult<Mission>>('/api/Users/Current/Missions?groupId=7&status=CON', token);
  return Data.find((mission) => mission.Name === 'Telefon Yarışı') as Mission;
};

test('filters missions by group and status, ten on each page', async () => {
  const list = (query: string) => get<PagedResult<Mission>>(`/api/Users/Current/Missions/View?${query}`, token);
  const pages = await Promise.all([1, 2, 3].map((page) => list(`groupId=7&status=END,CNL,FIN&pageNumber=${page}`)));
  const ids = pages.flatMap((page) => page.Data.map((mission) => mission.MissionId));
  // `i < 2` expects a next page after pages 1 and 2 but not after page 3, because 30 missions fill
  // exactly three pages of ten.
  expect(pages.map((page) => [page.PageNumber, page.Data.length, page.HasNext])).toEqual(
    pages.map((_, i) => [i + 1, 10, i < 2]),
  );
  // A set drops duplicates, so fewer than 30 ids would mean that a mission appears on two pages
  // and another is left out.
  expect(new Set(ids).size).toBe(30);
  expect(new Set(pages.flatMap((page) => page.Data.map((mission) => mission.Status)))).toEqual(
    new Set(['END', 'CNL', 'FIN']),
  );

  const groups = await get<MissionGroup[]>(
    '/api/Users/Current/MissionGroups?missionUType=COM&expand=StatusCount',
    token,
  );
  // The counts of the group must agree with the list above: 12 + 12 + 6 = 30.
  expect(groups.find((group) => group.MissionGroupId === 7)?.ChildrenInfo?.StatusCount).toMatchObject({
    END: 12,
    FIN: 12,
    CNL: 6,
  });
  expect((await list('groupId=9&status=CON')).Data.every((mission) => mission.MissionGroupId === 9)).toBe(true);
});

test('shows the same results in a month and in its ranking', async () => {
  const path = '/api/Missions/MultipleParams/GradingPerformance?expand=Nodes';
  const [month] = await get<Mission[]>(path, token);
  const node = month?.Nodes?.[0];
  // The ranking is requested for a partition of the month's first node, so its id comes from
  // `Partitions` and not from the node itself.
  const grade = node?.Partitions?.[0];
  const rows = await get<LeaderboardEntry[]>(
    `/api/Users/Current/Missions/${month?.MissionId}/NodeLeaderboard?missionNodeId=${grade?.MissionNodeId}`,
    token,
  );
  const own = rows.find(({ Party }) => Party?.PartyUId === 'u1');
  // Compares the values by position, so the ranking must list them in the same order as the tasks
  // of the node.
  expect(own?.ValueInfos?.map(({ Value }) => Value)).toEqual(node?.Tasks?.map(({ Stat }) => Stat?.TotalValue));
  // With 0 digits, `toBeCloseTo` accepts a difference below 0.5, which lets one side be rounded.
  expect(own?.Percentage).toBeCloseTo(node?.Stat?.Percentage ?? 0, 0);
});

test.each(['ayse', 'kemal'])('counts the sales of %s in their monthly target', async (userName) => {
  const reader = await signIn(userName);
  const { BeginTime, Nodes } = await get<Mission>('/api/Missions/Param/HomeMission?expand=Nodes', reader);
  const sold = await get<ActivityAggregate[]>(
    `/api/Users/Current/Activities/Aggregated?beginTime=${BeginTime}`,
    reader,
  );
  // Adds up everything sold since the mission began. An activity without a quantity counts as 0.
  const pieces = sold.reduce((sum, { TotalQuantity = 0 }) => sum + TotalQuantity, 0);
  // Without this check, a user with no sales would pass the comparison below with 0 on both sides.
  expect(pieces).toBeGreaterThan(0);
  // The list of two also fixes the number of nodes: both must show the full number of pieces in
  // their first task.
  expect(Nodes?.map(({ Tasks }) => Tasks?.[0]?.Stat?.TotalValue)).toEqual([pieces, pieces]);
});

test('keeps the new month unchanged when a sale of the last one is refused', async () => {
  const body = { ActivityCode: 'A1', Quantity: 5 };
  await send('POST', '/api/Users/Current/ActivityTransactions', { token, body });
  // No month is longer than 31 days, so the clock is now in a later month than the sale, which is
  // still undecided.
  await control('clock?days=31');
  const totals = async () => {
    const { Nodes } = await get<Mission>('/api/Missions/Param/HomeMission?expand=Nodes', token);
    return Nodes?.map(({ Tasks }) => Tasks?.[0]?.Stat?.TotalValue);
  };
  // Shows that the new month starts at zero before the decision. The same check afterwards would
  // catch a refusal that takes the 5 pieces from the wrong month and leaves -5.
  expect(await totals()).toEqual([0, 0]);
  await control('decide?user=ayse&approve=false');
  expect(await totals()).toEqual([0, 0]);
});

test('refuses to change a sale after its approval', async () => {
  // Without a code this declares a new sale, and with one it changes the sale that has that code.
  const declare = async (Code?: string): Promise<{ IsError: boolean; Data?: { Code: string } }> => {
    const body = { ActivityCode: 'A1', Quantity: 5, Code };
    return (await send('POST', '/api/Users/Current/ActivityTransactions', { token, body })).body;
  };
  const code = (await declare()).Data?.Code;
  // Getting the same code back shows that the sale was changed and not declared a second time.
  expect(await declare(code)).toMatchObject({ IsError: false, Data: { Code: code } });
  await control('decide?user=ayse&approve=true');
  expect(await declare(code)).toMatchObject({ IsError: true });
});

test('updates progress and ranking after a sale', async () => {
  const race = await raceOf();
  // Reads the rank from the leaderboard and the value from the mission, so the test covers both
  // places that a sale must reach. The node's id from the first request is needed for the second.
  const standing = async () => {
    const { Nodes } = await get<Mission>(`/api/Users/Current/Missions/${race.MissionId}?expand=Nodes`, token);
    const node = Nodes?.[0];
    const path = `/api/Users/Current/Missions/${race.MissionId}/NodeLeaderboard?missionNodeId=${node?.MissionNodeId}`;
    const rows = await get<LeaderboardEntry[]>(path, token);
    const own = rows.find((row) => row.Party?.PartyUId === 'u1');
    return { rank: own?.Rank, value: node?.Tasks?.[0]?.Stat?.TotalValue as number };
  };
  const before = await standing();
  // A fixed starting rank below the top makes the rise to rank 1 meaningful.
  expect(before.rank).toBe(8);
  await control('sell?user=ayse&activity=a1&count=500');
  expect(await standing()).toEqual({ rank: 1, value: before.value + 500 });
});

test('counts a sale in all missions and levels that it belongs to', async () => {
  const totals = async () => {
    const home = await get<Mission>('/api/Missions/Param/HomeMission?expand=Nodes', token);
    const { Data } = await get<PagedResult<Mission>>('/api/Users/Current/Missions?groupId=21&expand=Nodes', token);
    // Takes the first task of each level. A mission that isn't found gives undefined, which fails
    // the comparison with the expected lists.
    const totalsOf = (mission?: Mission) => mission?.Nodes?.map((level) => level.Tasks?.[0]?.Stat?.TotalValue);
    return [totalsOf(home), totalsOf(Data.find(({ Name }) => Name === 'İlk Alo'))];
  };
  expect(await totals()).toEqual([
    [77, 77],
    [15, 15, 15],
  ]);
  await control('sell?user=ayse&activity=a1&count=20');
  // The sale of 20 gives 77 + 20 = 97 for the home mission. In the other mission, 15 + 20 = 35
  // shows on the second and third level, while the first stops at 25.
  expect(await totals()).toEqual([
    [97, 97],
    [25, 35, 35],
  ]);
});

test('pays for a completed level at once, for a rank at the end of the mission', async () => {
  // Collects the race prizes and the number of bronze badges. It also compares the two records of
  // earned points, so that this check runs at the start, after the sale and after the end of the
  // mission.
  const paid = async () => {
    // The usual page has 25 rows. The sum below needs all transactions, so this asks for the
    // largest page that the server allows.
    const { Data } = await get<PagedResult<ScoreTransaction>>(
      '/api/Users/Current/ScoreTransactions?pageSize=1000',
      token,
    );
    const { Data: badges } = await get<PagedResult<UserReward>>('/api/Users/Current/Badges/Last?pageSize=200', token);
    const prizes = Data.filter((entry) => entry.Summary === 'Telefon Yarışı ödülü').map(({ Score }) => Score);
    // The total of all missions must match the list of transactions.
    const booked = Data.filter(({ ReferenceType }) => ReferenceType === 'Mission').reduce(
      (sum, { Score = 0 }) => sum + Score,
      0,
    );
    const kinds = await get<MissionAggregate[]>('/api/Users/Current/Missions/Aggregated', token);
    expect(kinds.reduce((sum, { TotalScore }) => sum + (TotalScore?.[0]?.EarnedValue ?? 0), 0)).toBe(booked);
    return { prizes, bronze: badges.filter((badge) => badge.Name === 'Bronz Rozet').length };
  };
  const { bronze } = await paid();
  // Ayşe has already sold 12 of the 25 phones for the goal "İlk Alo".
  await control('sell?user=ayse&activity=a1&count=13');
  const { prizes, bronze: after } = await paid();
  // The badge for the level arrives without any change of the clock, while the race has paid
  // nothing yet.
  expect(after).toBeGreaterThan(bronze);
  expect(prizes).toEqual([]);
  // Moves past the end of the race, which brings the prizes for ranks. `sort` without a comparison
  // function orders numbers as text, hence 120, 300, 90 below.
  await control('clock?days=31');
  // One prize for her overall rank, and one for each brand.
  expect((await paid()).prizes.sort()).toEqual([120, 300, 90]);
});

test('answers invalid requests with 404, 401 or 501', async () => {
  expect(await send('GET', '/api/Users/Current/Missions/9999999', { token })).toMatchObject({
    status: 404,
    body: { ErrorCode: '404' },
  });
  // Leaves out the token, which is what causes the 401.
  expect(await send('GET', '/api/Users/Current/Missions', {})).toMatchObject({ status: 401 });
  expect(await send('GET', '/api/Nothing', { token })).toMatchObject({
    status: 501,
    body: { ErrorMessages: [expect.any(String)] },
  });
});

test('fails, refuses and delays requests as often as a switch says', async () => {
  const roles = () => send('GET', '/api/Users/Current/Roles', { token });
  await control('fail?path=/Roles&status=503&times=2');
  // The calls run one after another, since each `await` finishes before the next call starts. The
  // first two use up `times=2`, and the third gets through.
  expect([(await roles()).status, (await roles()).status, (await roles()).status]).toEqual([503, 503, 200]);
  await control('refuse?path=/Roles&code=4002');
  // A refusal differs from a failure: the HTTP status stays 200, and the error is only in the
  // body.
  expect(await roles()).toMatchObject({ status: 200, body: { IsError: true, ErrorCode: '4002' } });
  await control('delay?path=/Roles&ms=300');
  const start = Date.now();
  await roles();
  // Leaves 10 ms of tolerance below the delay of 300 ms, because timers and the clock don't agree
  // to the millisecond.
  expect(Date.now() - start).toBeGreaterThan(290);
});

test('starts each week of daily questions without answers', async () => {
  // Counts the completed nodes of the first week in the list. The reader's token is a parameter
  // because the test signs in again after moving the clock.
  const answered = async (reader: string) => {
    const [week] = await get<Mission[]>('/api/Missions/MultipleParams/DailyQuiz?expand=Nodes', reader);
    return week?.Nodes?.filter(({ Stat }) => Stat?.Status === 'CMP').length;
  };
  const [today] = await get<Form[]>('/api/Users/Current/Forms/DailyQuiz', token);
  const before = (await answered(token)) ?? 0;
  await control(`play?user=ayse&form=${today?.FormId}`);
  expect(await answered(token)).toBe(before + 1);
  // Seven days lead into the next week from whichever weekday the test runs on, so the count must
  // fall back to 0.
  await control('clock?days=7');
  expect(await answered(await signIn())).toBe(0);
});

test('starts a new round each month, and reports the prizes of the last one once', async () => {
  const home = (reader: string) => get<Mission[]>('/api/Missions/MultipleParams/HomeMission?expand=Nodes', reader);
  const [former] = await home(token);
  // 40 days are longer than any month, so the former round is over.
  await control('clock?days=40');
  const reader = await signIn();
  const [running] = await home(reader);
  // The new round has the old name but another id. `{}` accepts any second node, yet there must be
  // exactly two, because `toMatchObject` compares the length of arrays.
  expect(running).toMatchObject({ Name: former?.Name, Status: 'CON', Nodes: [{ Stat: { Percentage: 0 } }, {}] });
  expect(running?.MissionId).not.toBe(former?.MissionId);

  const news = async () => {
    const found = await get<Commessage[]>('/api/Users/Current/NewNotifications', reader);
    return found.map(({ Name }) => Name);
  };
  // Reading the news uses it up: the first call reports the prize, and the second finds nothing.
  // Another call before this line would break the test.
  expect(await news()).toContain('Ödül kazandın');
  expect(await news()).toEqual([]);
});
