import type { DrawerState } from '#/shell/drawer/drawerStore';
import { createLevel } from './Level';

export const DrawerLevel = createLevel<DrawerState>('currentInfo');
