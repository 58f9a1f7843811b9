import { Platform } from 'react-native';
import { firstValueFrom } from 'rxjs';
import { myOrganizationApi } from '#/data/organization';
import type { UserFieldValue } from '#/data/records';
import { deviceInfo } from '#/platform/deviceInfo';
import { lateGoodbye } from '#/shell/session/leaveSession';
import { systemConst } from '#/shell/systemConst';

/** Nobody waits for it, and signing in works without: the next sign-in tells it again. */
export async function tellFields(fields: UserFieldValue[] | Promise<UserFieldValue[]>): Promise<void> {
  try {
    const known = await fields;
    if (known.length) await firstValueFrom(myOrganizationApi.changeUserFields(known));
  } catch {
    // Such as on a phone that no messages can be sent to.
  }
}

/** Where messages for this person can be sent from now on. */
async function pushFields(): Promise<UserFieldValue[]> {
  const { Device, Token, ThirdPartyToken, iOS, Android } = systemConst.UserFields;
  const { push } = deviceInfo;
  if (!push) return [];
  return [
    { Code: Device, Value: Platform.OS === 'ios' ? iOS : Android },
    { Code: Token, Value: await push.token() },
    { Code: ThirdPartyToken, Value: await push.serviceId() },
  ];
}

/** Whoever has just signed in gets their messages here. */
export function tellPhone(): void {
  void tellFields(pushFields());
  // It takes this phone off the list for messages, and may be the same person's.
  void lateGoodbye()?.then(() => tellFields(pushFields()));
}
