import { Platform } from 'react-native';
import type { UserFieldValue } from '#/data/records';
import { deviceInfo } from '#/platform/deviceInfo';
import { systemConst } from '../systemConst';
import { isImpersonating } from './startRules';

const { Android, Device, iOS, ThirdPartyToken, Token } = systemConst.UserFields;

/**
 * Where messages reach this phone. Rejects on one that no messages can be sent to; a browser has no such fields, and an
 * administrator's phone has none for whom they look at: it would get that person's messages.
 */
export async function phoneFields(): Promise<UserFieldValue[]> {
  const { push } = deviceInfo;
  if (!push) return [];
  const fields = [
    { Code: Device, Value: Platform.OS === 'ios' ? iOS : Android },
    { Code: Token, Value: await push.token() },
    { Code: ThirdPartyToken, Value: await push.serviceId() },
  ];
  // Only now: the token may come long after it was asked for.
  return isImpersonating() ? [] : fields;
}

/**
 * Whether another phone gets somebody's messages by now. The server knows one for each person. The token wouldn't tell: it
 * changes, and an iPhone waits for its own as long as a network keeps Apple's service away.
 */
export async function isOtherPhone(known: readonly UserFieldValue[]): Promise<boolean> {
  const valueOf = (code: string) => known.find(({ Code }) => Code === code)?.Value;
  const service = valueOf(ThirdPartyToken);
  return !!valueOf(Token) && !!service && service !== (await deviceInfo.push?.serviceId());
}
