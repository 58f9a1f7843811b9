import { tenantIn } from '../tenants';
import { nameOf, type Person } from '../world/people';
import type { World } from '../world/World';
import type { Account } from './sessions';

/** Parses "is_imp_sub:1 imp_sub:u7 is_imp_app:1 imp_app_id:25". A refresh without it ends the impersonation. */
const parseAcr = (acr: string): Record<string, string | undefined> =>
  Object.fromEntries(acr.split(' ').map((item) => item.split(':') as [string, string]));

/** Returns the account of the user whom an administrator wants to impersonate, or else the same account. */
export function switched({ people }: World, account: Account, acr: string): Account | 'refused' | undefined {
  const person = people.byUId.get(account.personUId);
  const { is_imp_sub, imp_sub = '' } = parseAcr(acr);
  if (!person || !is_imp_sub) return person && account;
  return person.roles.includes('AAD') && people.byUId.has(imp_sub) ? { ...account, personUId: imp_sub } : 'refused';
}

interface TokenSession {
  id: string;
  account: Account;
  /** The administrator during an impersonation, or else the same as `account`. */
  signedIn: Account;
}

/** Returns what an access token contains about the user, the tenant and the app. */
export function claimsFor(world: World, base: string, { id, account, signedIn }: TokenSession, acr: string): object {
  const person = world.people.byUId.get(account.personUId) as Person;
  const tenant = tenantIn(world, account.tenantId);
  const { is_imp_app, imp_app_id } = parseAcr(acr);
  const app = tenant.apps.find(({ AppId }) => is_imp_app && AppId === Number(imp_app_id)) ?? tenant.apps[0];
  return {
    sub: person.uid,
    ...(signedIn.personUId === person.uid ? {} : { act: signedIn.personUId }),
    sid: id,
    number: world.sessions.note(id, person.uid),
    name: nameOf(person),
    locale: tenant.lang,
    tnt_id: tenant.id,
    tnt_locale: tenant.lang,
    tnt_picture: `${base}/mx/pictures/tenants/${tenant.id}.svg`,
    ...(person.roles.length ? { role: person.roles.length === 1 ? person.roles[0] : person.roles } : {}),
    ...(person.hasApp && app
      ? {
          app_id: app.AppId,
          app_cd: app.Code,
          app_name: app.Name,
          app_picture: `${base}/mx/pictures/apps/${app.AppId}.svg`,
          sft_cd: app.SoftwareCode,
        }
      : {}),
  };
}
