import type { DrawerState } from '#/shell/drawer/drawerStore';
import { createLevel } from './Level';

/** The level in the drawer. */
export const DrawerLevel = createLevel<DrawerState>('currentInfo');
