/*
 * Lists the rewards whose use has been requested and lets another user with access to the holder
 * decide. Requests are holdings with status 'WTG'; confirming sets them to 'DST' and cancelling
 * back to 'ERN', after which they no longer appear.
 */
import { mayAccess, own } from '../../access';
import { done, refused } from '../../answers';
import { id, withBody, text } from '../../checks';
import type { Call, Routes } from '../../router';
import { membersOf } from '../../world/people';
import { holdingRecord, rewardsOf } from './rewards';
import { rewardPlans } from './rewardSeeds';

/** Returns the rewards that these users have asked to use. */
function requests({ world, person, params }: Call, uids = [person.uid]) {
  // Any kind other than 'Goods' lists badges.
  const type = params.kind === 'Goods' ? 'GDS' : 'BDG';
  return rewardsOf(world)
    .holdings.filter((one) => one.status === 'WTG' && uids.includes(one.uid))
    .filter((one) => rewardPlans.get(one.rewardUId)?.type === type)
    .map((holding) => holdingRecord(holding));
}

const decide = (status: string) =>
  withBody({ UserRewardId: id, StatusExplanation: text }, ({ world, me, body }) => {
    // Requires 'WTG', so a request that was already decided can't be decided again.
    const holding = rewardsOf(world).holdings.find(
      (one) => String(one.id) === body.UserRewardId && one.status === 'WTG',
    );
    const holder = world.people.byUId.get(holding?.uid ?? '');
    // Nobody decides on their own request. Every failure gives the same code.
    if (!holding || !holder || holder === me || !mayAccess(world.people, me, holder)) return refused('4000');
    Object.assign(holding, { status, note: body.StatusExplanation ?? null });
    return done();
  });

/** Managers decide whether a reward may be used. */
export const usageRequests: Routes = {
  [`GET /api/${own}/{kind}/UsageRequest`]: (call) => requests(call),
  'GET /api/Teams/{team}/{kind}/UsageRequest': (call) =>
    requests(
      call,
      membersOf(call.world.people, call.params.team ?? '').map((person) => person.uid),
    ),
  'PATCH /api/UserRewards/ConfirmRequest': decide('DST'),
  'PATCH /api/UserRewards/CancelRequest': decide('ERN'),
};
