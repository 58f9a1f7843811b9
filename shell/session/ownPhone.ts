import { Platform } from 'react-native';
import type { UserFieldValue } from '#/data/records';
import { deviceInfo } from '#/platform/deviceInfo';
import { systemConst } from '../systemConst';

const { Android, Device, iOS, ThirdPartyToken, Token } = systemConst.UserFields;

type Fields = readonly UserFieldValue[];

const valueIn = (fields: Fields, code: string) => fields.find(({ Code }) => Code === code)?.Value;

/** Where messages reach this phone. Rejects on one that no messages can be sent to; a browser has no such fields. */
export async function phoneFields(): Promise<UserFieldValue[]> {
  const { push } = deviceInfo;
  if (!push) return [];
  return [
    { Code: Device, Value: Platform.OS === 'ios' ? iOS : Android },
    { Code: Token, Value: await push.token() },
    { Code: ThirdPartyToken, Value: await push.serviceId() },
  ];
}

/** Whether another phone gets somebody's messages by now. The server knows one for each person. */
export const isOtherPhone = (known: Fields, own: Fields): boolean =>
  !!valueIn(known, Token) && [Token, ThirdPartyToken].every((code) => valueIn(known, code) !== valueIn(own, code));
