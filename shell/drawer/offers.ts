import { myCommonAction } from '#/data/common';
import { hasRoleClaim } from '#/data/core';
import { myOrganizationAction } from '#/data/organization';
import { account, tenant } from '#/ui-kit/theme';
import { isManager } from '../manager/managerChoice';
import { currentRoot } from '../routes/currentRoot';
import { isImpersonating } from '../session/startRules';
import { systemConst } from '../systemConst';
import { type DrawerState, drawerStore } from './drawerStore';
import { tenantMenu } from './tenantMenu';

/** Administrators may look at the application as somebody else. */
export const maySwitchUser = (): boolean => (hasRoleClaim('AAD') || systemConst.isAdminAccount) && !isImpersonating();

export const leadsTeam = (): boolean => hasRoleClaim('MNG') || isManager.get();

/** Only what the tenant allows, if it has said so; home and signing out are never taken away. */
export function allowedItems<Item extends { Id: number; RouteName?: string }>(
  items: readonly Item[],
  params: DrawerState['currentInfo']['params'],
): readonly Item[] {
  if (!params?.length) return items;
  return items.filter(({ Id, RouteName }) => Id === 0 || !RouteName || params.some(({ Value }) => Value === RouteName));
}

/** Whether the user's drawer has an entry for this route. Waits for the roles and settings that decide it. */
export async function drawerLeadsTo(route: string): Promise<boolean> {
  if (route === 'AccessUser' || route === 'GiveAdvice') {
    const { loadCurrentUserRoles } = myOrganizationAction;
    await Promise.all([
      drawerStore.sendRequest(myCommonAction.loadAuthInfo),
      drawerStore.sendRequest(loadCurrentUserRoles),
    ]);
    return route === 'AccessUser' ? maySwitchUser() : tenant.givesAdvice && leadsTeam();
  }
  const entries = tenantMenu(account).filter(({ RouteName }) => RouteName === route);
  if (entries.length && currentRoot === 'T') {
    await drawerStore.sendRequest(myCommonAction.loadCurrentUserParams, { ReferenceType: 'DrawerList' });
  }
  return allowedItems(entries, drawerStore.getState().currentInfo.params).length > 0;
}
