import { Platform } from 'react-native';
import type { UserFieldValue } from '#/data/records';
import { deviceInfo } from '#/platform/deviceInfo';
import { systemConst } from '../systemConst';
import { isImpersonating } from './isImpersonating';

const { Android, Device, iOS, ThirdPartyToken, Token } = systemConst.UserFields;

/**
 * Returns the user fields that register this phone for push notifications. Rejects if the phone can't receive any.
 * Empty in browsers, and while an administrator impersonates a user, whose notifications the phone would get.
 */
export async function phoneFields(): Promise<UserFieldValue[]> {
  const { push } = deviceInfo;
  if (!push) return [];
  const fields = [
    { Code: Device, Value: Platform.OS === 'ios' ? iOS : Android },
    { Code: Token, Value: await push.token() },
    { Code: ThirdPartyToken, Value: await push.serviceId() },
  ];
  // Check this last: the token may take long, and impersonation may have begun meanwhile.
  return isImpersonating() ? [] : fields;
}

/**
 * Returns whether the user has registered another phone since: the server knows one per user. Compares the service id,
 * because the token changes, and iOS may have none while a network blocks Apple's push service.
 */
export async function isOtherPhone(fields: readonly UserFieldValue[]): Promise<boolean> {
  const valueOf = (code: string) => fields.find(({ Code }) => Code === code)?.Value;
  const service = valueOf(ThirdPartyToken);
  return !!valueOf(Token) && !!service && service !== (await deviceInfo.push?.serviceId());
}
