import { isTenantOf } from '#/config/isTenantOf';
import { themeConst } from '#/ui-kit/theme/themeConst';

/** Firms whose people have reward levels, which rankings show with them. */
export const showsLevels = (): boolean => isTenantOf(themeConst.AppTheme, 'Dunmar');
