import { catchError, defer, firstValueFrom, type Observable, of } from 'rxjs';
import { myMechanicApi } from '#/data/mechanic';
import { myOrganizationApi } from '#/data/organization';
import type { Party, RewardLevel, User, UserReward } from '#/data/records';

// A pop-up shows what could be loaded; nobody is told about the rest.
const orNull = <T>(call: () => Observable<T>): Promise<T | null> =>
  firstValueFrom(defer(call).pipe(catchError(() => of(null))), { defaultValue: null });

const referenceKey = 'SegmentInfo';

/** A row carries name and picture only; this brings code, group and title. */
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

/** What somebody has collected in a game; null where it can't be told. */
export async function loadSymbols(UserUId: string): Promise<UserReward[] | null> {
  const page = await orNull(() => myMechanicApi.getUserInventory({ UserUId, RewardUType: 'SYM' }));
  return page?.Data ?? null;
}
