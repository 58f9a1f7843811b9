/*
 * Lists, counts, ranks and sends kudos. The reading handlers filter the one list world.kudos
 * afresh on each request, so no totals are stored that could fall out of step. Filtered kudos pass
 * through record or are counted per receiver by receivers, whose rows serve two leaderboards. The
 * one handler that sends hands over to sendKudos and turns its answer into the error envelope.
 */
import type { LeaderboardEntry } from '#/data/records';
import { holds, page } from '../paging';
import type { Call, Routes } from '../router';
import { timeText } from '../world/clock';
import { kudosPerDay, kudosTitles, sendKudos, type Kudos } from '../world/kudos';
import { partyOf } from '../world/missions';
import { nameOf, personParty } from '../world/people';
import { isWithin, newestFirst } from './subject';

/**
 * Names are encoded because they become part of a path, where spaces or non-ASCII letters would
 * not survive as they are.
 */
const picture = (name: string) => `/pictures/rewards/${encodeURIComponent(name)}.svg`;

/**
 * Without toUId the kudos of everybody are listed, and without a rewardUId every title counts.
 * Both conditions must hold when both are given.
 */
function received(call: Call, toUId?: string) {
  const title = call.query.text('rewardUId');
  const own = call.world.kudos.filter(
    (one) => (!title || one.title === title) && (!toUId || one.to === toUId),
  );
  return page(
    newestFirst(own).map((one) => record(call, one)),
    call.query,
  );
}

function record({ world }: Call, one: Kudos) {
  // A kudos stores just the uid of its title, so the name is looked up here; an unknown title
  // leaves Name undefined and does not fail.
  const title = kudosTitles.find((known) => known.uid === one.title);
  return {
    UserRewardId: one.id,
    RewardUId: one.title,
    Name: title?.name,
    ImageUrl: picture(title?.name ?? ''),
    WinTime: timeText(one.time),
    CurrentStatusExplanation: one.text,
    ReferenceParty: partyOf(world, one.from),
    Party: partyOf(world, one.to),
  };
}

/** Who received most, people with equal counts on one place. */
function receivers(call: Call) {
  const title = call.query.text('rewardUId');
  const within = isWithin(call);
  // Maps a receiver's uid to the number of kudos that match the title and fall within the period.
  // People who received none get no entry and so no place.
  const counts = new Map<string, number>();
  for (const one of call.world.kudos) {
    if ((!title || one.title === title) && within(one.time))
      counts.set(one.to, (counts.get(one.to) ?? 0) + 1);
  }
  // Distinct counts, highest first; the position in this list gives the rank. Counts of 5, 5 and 3
  // become [5, 3], so the ranks are 1, 1 and 2, with no gap after a tie.
  const places = [...new Set(counts.values())].sort((a, b) => b - a);
  return [...counts]
    .sort((a, b) => b[1] - a[1])
    .map(([uid, Count]) => ({
      Rank: places.indexOf(Count) + 1,
      Party: partyOf(call.world, uid),
      Count,
      RewardUId: title,
    }));
}

export const kudos: Routes = {
  'GET /api/Users/Current/KudosConditions': () => [{ ThresholdValue: 1, SendableMaxCount: kudosPerDay }],
  'GET /api/Users/Current/Kudos': ({ world, me, query }) =>
    page(
      kudosTitles.map(({ uid, name, text }) => {
        // Counted per title, so titles the person has not received yet still appear, with a count
        // of 0.
        const WinCount = world.kudos.filter((one) => one.to === me.uid && one.title === uid).length;
        return {
          RewardUId: uid,
          RewardUType: 'KDS',
          Name: name,
          Description: text,
          ImageUrl: picture(name),
          WinCount,
          ChildrenInfo: { EarnedRewardCount: WinCount },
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
    // Compared by object identity, which works as long as me is the same object that people.all
    // holds.
    const found = world.people.all.filter(
      (person) => person !== me && person.hasApp && holds(nameOf(person), query.text('query')),
    );
    return page(
      found.map((person) => personParty(world.people, person)),
      query,
    );
  },
  'GET /api/Rewards/Kudos/Performance': receivers,
  'POST /api/Users/{user}/Kudos'({ world, me, params, body }) {
    const { RewardUId = '', Explanation = '' } = body as Record<string, string>;
    // sendKudos answers null on success and otherwise the text of the problem, which becomes the
    // single error message.
    const problem = sendKudos(world, me.uid, params.user ?? '', RewardUId, Explanation);
    return { IsError: problem !== null, ErrorCode: problem && '1', ErrorMessages: problem ? [problem] : [] };
  },
};
