import { filter, firstValueFrom, ignoreElements, map, mergeMap, take } from 'rxjs';
import type { Epic } from '#/data/core';
import { ofType, onSuccess } from '#/data/core';
import { myCommonApi } from '#/data/common';
import { myOrganizationAction } from '#/data/organization';
import type { UserFieldValue } from '#/data/records';
import { currentRoot } from '#/shell/routes/currentRoot';
import { isOtherPhone, phoneFields } from '#/shell/session/ownPhone';
import { isImpersonating } from '#/shell/session/startRules';
import { systemConst } from '#/shell/systemConst';
import type { HomeState } from './homeSlices';

const { loadCurrentUser } = myOrganizationAction;

const notePicture = onSuccess(loadCurrentUser, () => {
  systemConst.imageChanged = false;
});

/**
 * A token may have changed since somebody signed in, or could not be told then. Where they have signed in on another phone
 * since, that one gets their messages; in one shell it is the phone that they use.
 */
async function registerPhone(known: readonly UserFieldValue[]): Promise<void> {
  const own = await phoneFields();
  const isKnown = own.every(({ Code, Value }) => known.some((field) => field.Code === Code && field.Value === Value));
  if (isKnown || (currentRoot !== 'V' && (await isOtherPhone(known)))) return;
  // Nobody knows that this is sent, so nobody hears how it ended.
  await firstValueFrom(myCommonApi.saveUserFields(own));
}

/** Once for each session. Messages for whom an administrator looks at don't belong on the administrator's phone. */
const registerDevice: Epic<HomeState> = (record$, state$) =>
  record$.pipe(
    ofType(loadCurrentUser.SuccessType),
    map(() => state$.value.currentInfo.currentUser?.FieldValues),
    // A record that came without them says nothing.
    filter((known) => !!known),
    take(1),
    filter(() => !isImpersonating()),
    // Without a push service there is nothing to tell.
    mergeMap((known) => registerPhone(known!).catch(() => undefined)),
    ignoreElements(),
  );

export const userEpics = [notePicture, registerDevice];
