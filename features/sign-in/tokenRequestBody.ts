import { deviceInfo } from '#/platform/deviceInfo';
import { systemConst } from '#/shell/systemConst';

/** Returns the body of a token request. The server expects the fields in this order. */
export const tokenRequestBody = async (grantType: string, fields: Record<string, string>) => ({
  client_id: await deviceInfo.clientId(),
  client_secret: await deviceInfo.clientSecret(),
  grant_type: grantType,
  scope: systemConst.Scope,
  ...fields,
});
