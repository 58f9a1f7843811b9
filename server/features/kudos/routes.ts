import type { LeaderboardEntry, UserReward } from '#/data/records';
import { done, refused } from '../../answers';
import { withBody, text } from '../../checks';
import { matchesSearch, newestFirst, page } from '../../lists';
import type { Call, Routes } from '../../router';
import { day, timeText } from '../../world/clock';
import { nameOf, partyOf, personParty } from '../../world/people';
import { rewardPicture } from '../rewards/rewardSeeds';
import { kudosLeft, kudosOf, kudosPerDay, kudosTitles, sendKudos, type Kudos } from './kudos';

function received(call: Call, toUId?: string) {
  const title = call.query.text('rewardUId');
  const own = kudosOf(call.world).filter((one) => (!title || one.title === title) && (!toUId || one.to === toUId));
  return page(
    newestFirst(own).map((one) => record(call, one)),
    call.query,
  );
}

function record({ world }: Call, one: Kudos): Omit<UserReward, 'UserRewardId'> {
  return {
    RewardUId: one.title,
    Name: kudosTitles.find((known) => known.uid === one.title)?.name,
    ImageUrl: rewardPicture(one.title),
    WinTime: timeText(one.time),
    CurrentStatusExplanation: one.text,
    ReferenceParty: partyOf(world, one.from),
    Party: partyOf(world, one.to),
  };
}

/** Ranks users by the number of kudos that they have received. Equal numbers share a rank. */
function receivers({ world, query }: Call, within = (_time: number) => true) {
  const title = query.text('rewardUId');
  const counts = new Map<string, number>();
  for (const one of kudosOf(world)) {
    if ((!title || one.title === title) && within(one.time)) counts.set(one.to, (counts.get(one.to) ?? 0) + 1);
  }
  const places = [...new Set(counts.values())].sort((a, b) => b - a);
  return [...counts]
    .sort((a, b) => b[1] - a[1])
    .map(([uid, Count]) => ({
      Rank: places.indexOf(Count) + 1,
      Party: partyOf(world, uid),
      Count,
      RewardUId: title,
    }));
}

export const routes: Routes = {
  'GET /api/Users/Current/KudosConditions': ({ world, me }) => [
    { ThresholdValue: kudosPerDay, SendableMaxCount: kudosLeft(world, me.uid) },
  ],
  'GET /api/Users/Current/Kudos': ({ world, me, query }) =>
    page(
      kudosTitles.map(({ uid, name, text: Description }) => {
        const WinCount = kudosOf(world).filter((one) => one.to === me.uid && one.title === uid).length;
        return {
          RewardUId: uid,
          Name: name,
          Description,
          ImageUrl: rewardPicture(uid),
          WinCount,
        };
      }),
      query,
    ),
  'GET /api/Users/Current/Kudos/Last': (call) => received(call, call.me.uid),
  'GET /api/Users/Kudos/Last': (call) => received(call),
  'GET /api/Users/Current/Kudos/Leaderboard': (call): LeaderboardEntry[] =>
    receivers(call).map(({ Rank, Party, Count }) => ({
      Rank,
      EarnedRank: Rank,
      Party,
      ValueInfos: [{ Id: 1, Value: Count, EarnedValue: Count, ValueInfoType: 'CNT' }],
    })),
  'GET /api/Users/Current/Kudos/{id}'({ world, me, query }) {
    const found = world.people.all.filter(
      (person) => person !== me && person.hasApp && matchesSearch(nameOf(person), query.text('query')),
    );
    return page(
      found.map((person) => personParty(world.people, person)),
      query,
    );
  },
  'GET /api/Rewards/Kudos/Performance'(call) {
    // The app sends today's date and expects the ranking of the period around it.
    const end = call.query.time('beginTime') ?? call.world.clock.now();
    return receivers(call, (time) => time > end - 30 * day);
  },
  'POST /api/Users/{colleague}/Kudos': withBody(
    { RewardUId: text, Explanation: text },
    ({ world, me, person, body }) => {
      const problem = sendKudos(world, me.uid, person.uid, body.RewardUId ?? '', body.Explanation ?? '');
      return problem ? refused('1', problem) : done();
    },
  ),
};
