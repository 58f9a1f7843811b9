import { filter, firstValueFrom, ignoreElements, map, mergeMap, take } from 'rxjs';
import type { Epic } from '#/data/core';
import { ofType, onSuccess } from '#/data/core';
import { myCommonApi } from '#/data/common';
import { myOrganizationAction } from '#/data/organization';
import type { UserFieldValue } from '#/data/records';
import { currentRoot } from '#/shell/routes/currentRoot';
import { isImpersonating } from '#/shell/session/isImpersonating';
import { isOtherPhone, phoneFields } from '#/shell/session/pushRegistration';
import { systemConst } from '#/shell/systemConst';
import type { HomeState } from './homeSlices';

const { loadCurrentUser } = myOrganizationAction;

const clearImageChanged = onSuccess(loadCurrentUser, () => {
  systemConst.imageChanged = false;
});

/**
 * Sends this phone's push token if the server has a different one. If the user has signed in on another phone since,
 * that phone keeps getting the notifications, except in root V.
 */
async function registerPhone(known: readonly UserFieldValue[]): Promise<void> {
  const own = await phoneFields();
  const isKnown = own.every(({ Code, Value }) => known.some((field) => field.Code === Code && field.Value === Value));
  if (isKnown || (currentRoot !== 'V' && (await isOtherPhone(known)))) return;
  // Not sent through the store, which would show an alert after a failure.
  await firstValueFrom(myCommonApi.saveUserFields(own));
}

/** Runs once per session. An impersonating administrator must not get the user's notifications. */
const registerDevice: Epic<HomeState> = (record$, state$) =>
  record$.pipe(
    ofType(loadCurrentUser.SuccessType),
    map(() => state$.value.currentInfo.currentUser?.FieldValues),
    // Some responses don't contain the field values.
    filter((known) => !!known),
    take(1),
    filter(() => !isImpersonating()),
    // Fails on phones without a push service, which have no token.
    mergeMap((known) => registerPhone(known!).catch(() => undefined)),
    ignoreElements(),
  );

export const userEpics = [clearImageChanged, registerDevice];
