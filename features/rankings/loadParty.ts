import { catchError, defer, firstValueFrom, type Observable, of } from 'rxjs';
import { myMechanicApi } from '#/data/mechanic';
import { myOrganizationApi } from '#/data/organization';
import type { Party, RewardLevel, User, UserReward } from '#/data/records';

// The card shows what could be loaded, and no error for the rest.
const orNull = <T>(call: () => Observable<T>): Promise<T | null> =>
  firstValueFrom(defer(call).pipe(catchError(() => of(null))), { defaultValue: null });

const referenceKey = 'SegmentInfo';

/** Returns details that leaderboard rows lack, such as the title. For a team, they are those of its manager. */
export function loadParty({ PartyUId, PartyUType = '' }: Party): Promise<User | null> {
  return PartyUType === 'USR'
    ? orNull(() => myOrganizationApi.getUser({ UserUId: PartyUId, Expand: 'GRP,TIT' }))
    : orNull(() => myOrganizationApi.getOrganizationManager({ UserUId: PartyUId, PartyUType, Expand: 'TIT' }));
}

export function loadLevelOf(userUId: string): Promise<RewardLevel | null> {
  return orNull(() => myMechanicApi.getTeammatesRewardLevelParam({ userUId, referenceKey }));
}

export function loadOwnLevel(): Promise<RewardLevel | null> {
  return orNull(() => myMechanicApi.getCurrentUserRewardLevelParam(referenceKey));
}

/** Returns the symbols that a user has collected, or null if they can't be loaded. */
export async function loadSymbols(UserUId: string): Promise<UserReward[] | null> {
  const page = await orNull(() => myMechanicApi.getUserInventory({ UserUId, RewardUType: 'SYM' }));
  return page?.Data ?? null;
}
