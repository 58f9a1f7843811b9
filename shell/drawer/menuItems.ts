import { on, reducer } from '#/data/core';
import { account } from '#/ui-kit/theme';
import { textOfTitle } from '../routes/routes';
import { systemAction } from '../systemActions';
import { signOutFromMenu } from './signOut';
import { tenantMenu } from './tenantMenu';

export interface DrawerMenuItem {
  Id: number;
  Title: string;
  Icon: string;
  /** Missing for the entry that signs out. */
  RouteName?: string;
  Action?: () => void;
  accessibilityLabel?: string;
}

/** Returns the menu of the signed-in user in the current language. */
function currentMenu(): DrawerMenuItem[] {
  return tenantMenu(account).map(({ title, ...row }) => ({
    ...row,
    Title: textOfTitle(title),
    ...(!row.RouteName && { Action: signOutFromMenu, accessibilityLabel: 'exit' }),
  }));
}

/** Each `setMenuItems` builds the menu again. */
export const menuItems = reducer<DrawerMenuItem[]>(
  [],
  on<DrawerMenuItem[]>(() => currentMenu(), systemAction.setMenuItems),
);
