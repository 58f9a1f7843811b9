import { on, slice } from '#/data/core';
import { account } from '#/ui-kit/theme';
import { textOfTitle } from '../routes/routes';
import { systemAction } from '../systemActions';
import { signOutFromMenu } from './signOut';
import { tenantMenu } from './tenantMenu';

export interface DrawerMenuItem {
  Id: number;
  Title: string;
  Icon: string;
  /** Absent on the entry that signs out. */
  RouteName?: string;
  Action?: () => void;
  accessibilityLabel?: string;
}

/** The menu of whoever is signed in, in the language of the moment. */
function currentMenu(): DrawerMenuItem[] {
  return tenantMenu(account).map(({ title, ...row }) => ({
    ...row,
    Title: textOfTitle(title),
    ...(!row.RouteName && { Action: signOutFromMenu, accessibilityLabel: 'exit' }),
  }));
}

/** Built anew each time a drawer asks for it with `setMenuItems`. */
export const menuItems = slice<DrawerMenuItem[]>(
  [],
  on<DrawerMenuItem[]>(() => currentMenu(), systemAction.setMenuItems),
);
