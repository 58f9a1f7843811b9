import { Platform } from 'react-native';
import { filter, firstValueFrom, ignoreElements, map, mergeMap, take } from 'rxjs';
import type { Epic } from '#/data/core';
import { ofType, onSuccess } from '#/data/core';
import { myCommonApi } from '#/data/common';
import { myOrganizationAction } from '#/data/organization';
import type { UserFieldValue } from '#/data/records';
import { deviceInfo } from '#/platform/deviceInfo';
import { currentRoot } from '#/shell/routes/currentRoot';
import { looksOn } from '#/shell/session/startRules';
import { systemConst } from '#/shell/systemConst';
import type { HomeState } from './homeSlices';

const { loadCurrentUser } = myOrganizationAction;
const { Android, Device, iOS, ThirdPartyToken, Token } = systemConst.UserFields;

const notePicture = onSuccess(loadCurrentUser, () => {
  systemConst.imageChanged = false;
});

/** What the server still has to be told, so that messages for this person reach this device. */
export function missingPushFields(known: readonly UserFieldValue[] | undefined, root: typeof currentRoot): string[] {
  const valueOf = (code: string) => known?.find(({ Code }) => Code === code)?.Value;
  const isServiceKnown = !known?.length || valueOf(ThirdPartyToken) !== undefined;
  if (root === 'E') return isServiceKnown ? [] : [ThirdPartyToken];
  if (!isServiceKnown || (known?.length && !valueOf(Token))) return [ThirdPartyToken, Token, Device];
  return root === 'V' ? [Token, Device] : [];
}

const values: Record<string, () => Promise<string | undefined>> = {
  [ThirdPartyToken]: async () => deviceInfo.push?.serviceId(),
  [Token]: async () => deviceInfo.push?.token(),
  [Device]: async () => (Platform.OS === 'ios' ? iOS : Android),
};

/** Nobody knows that this is sent, so nobody hears how it ended. */
async function describeDevice(codes: string[]): Promise<void> {
  const fields = await Promise.all(codes.map(async (Code) => ({ Code, Value: (await values[Code]?.()) ?? '' })));
  if (fields.length && fields.every(({ Value }) => Value)) {
    await firstValueFrom(myCommonApi.saveUserFields(fields));
  }
}

/** Once for each session. Messages for whom an administrator looks at don't belong on the administrator's phone. */
const tellDevice: Epic<HomeState> = (record$, state$) =>
  record$.pipe(
    ofType(loadCurrentUser.SuccessType),
    map(() => state$.value.currentInfo.currentUser),
    filter((currentUser) => !!currentUser),
    take(1),
    filter(() => !looksOn()),
    // Without a push service there is nothing to tell.
    mergeMap((currentUser) =>
      describeDevice(missingPushFields(currentUser?.FieldValues, currentRoot)).catch(() => undefined),
    ),
    ignoreElements(),
  );

export const userSteps = [notePicture, tellDevice];
