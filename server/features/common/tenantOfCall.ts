/*
 * Finds the tenant and the app that a call belongs to, from the claims of its token.
 */
import type { App } from '#/data/records';
import type { Call } from '../../router';
import { tenantIn } from '../../tenants';

/** Returns the tenant of the user's token. */
export function tenantOfCall({ world, claims }: Call) {
  return tenantIn(world, claims?.tnt_id);
}

export function appOfCall(call: Call): App {
  const { apps } = tenantOfCall(call);
  // An app ID that the tenant doesn't have leads to its first app. A tenant without apps gets an
  // AppId of 0 and no name.
  const app = apps.find((one) => one.AppId === call.claims?.app_id) ?? apps[0];
  return { AppId: app?.AppId ?? 0, Name: app?.Name, SoftwareCode: app?.SoftwareCode };
}
