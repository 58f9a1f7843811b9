import { themeConst } from '../theme/themeConst';

/** Firms whose people have reward levels, which rankings show with them. */
export const showsLevels = (): boolean => themeConst.AppTheme.toLowerCase().includes('dunmar');
