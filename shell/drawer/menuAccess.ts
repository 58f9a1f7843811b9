import { myCommonAction } from '#/data/common';
import { hasRoleClaim } from '#/data/core';
import { myOrganizationAction } from '#/data/organization';
import { account, tenant } from '#/ui-kit/theme';
import { isManager } from '../manager/managerChoice';
import { currentRoot } from '../routes/currentRoot';
import { isImpersonating } from '../session/isImpersonating';
import { systemConst } from '../systemConst';
import { type DrawerState, drawerStore } from './drawerStore';
import { tenantMenu } from './tenantMenu';

/** True if the user may impersonate others. */
export const canImpersonate = (): boolean => (hasRoleClaim('AAD') || systemConst.isAdminAccount) && !isImpersonating();

export const leadsTeam = (): boolean => hasRoleClaim('MNG') || isManager.get();

/** If the tenant lists the allowed entries, removes the others. The home screen and signing out always stay. */
export function allowedItems<Item extends { Id: number; RouteName?: string }>(
  items: readonly Item[],
  params: DrawerState['currentInfo']['params'],
): readonly Item[] {
  if (!params?.length) return items;
  return items.filter(({ Id, RouteName }) => Id === 0 || !RouteName || params.some(({ Value }) => Value === RouteName));
}

/**
 * Resolves with whether the user's drawer has an entry for this route, once the roles and settings have been loaded.
 */
export async function isInDrawer(route: string): Promise<boolean> {
  if (route === 'AccessUser' || route === 'GiveAdvice') {
    const { loadCurrentUserRoles } = myOrganizationAction;
    await Promise.all([
      drawerStore.sendRequest(myCommonAction.loadAuthInfo),
      drawerStore.sendRequest(loadCurrentUserRoles),
    ]);
    return route === 'AccessUser' ? canImpersonate() : tenant.givesAdvice && leadsTeam();
  }
  const entries = tenantMenu(account).filter(({ RouteName }) => RouteName === route);
  if (entries.length && currentRoot === 'T') {
    await drawerStore.sendRequest(myCommonAction.loadCurrentUserParams, { ReferenceType: 'DrawerList' });
  }
  return allowedItems(entries, drawerStore.getState().currentInfo.params).length > 0;
}
