import { deviceInfo } from '#/platform/deviceInfo';
import { systemConst } from '#/shell/systemConst';

/** What a person's token is asked for with. The server wants the fields in the order in which they are given here. */
export const grantOf = async (grantType: string, fields: Record<string, string>) => ({
  client_id: await deviceInfo.clientId(),
  client_secret: await deviceInfo.clientSecret(),
  grant_type: grantType,
  scope: systemConst.Scope,
  ...fields,
});
