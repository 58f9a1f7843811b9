import { from, map, type Observable } from 'rxjs';
import { myAuthAction } from '#/data/auth';
import type { ActionMeta, ActionRecord } from '#/data/core';
import { deviceInfo } from '#/platform/deviceInfo';
import { systemConst } from '#/shell/systemConst';

/** Asks for a person's token. The server wants the fields in the order in which they are given here. */
export function askForToken(
  grantType: string,
  fields: Record<string, string>,
  meta: ActionMeta,
): Observable<ActionRecord> {
  const client = async () => ({
    client_id: await deviceInfo.clientId(),
    client_secret: await deviceInfo.clientSecret(),
  });
  return from(client()).pipe(
    map((ids) =>
      myAuthAction.loginUser.trigger({ ...ids, grant_type: grantType, scope: systemConst.Scope, ...fields }, meta),
    ),
  );
}
