export { noShadow } from './defaults';
export type { TextSizeName, ThemeColorName, ThemeColors } from './defaults';
export { contrastOf, darkenedOn, readableOn, visibleOn } from './readableOn';
export { type NotificationBanner, ThemeConst, themeConst } from './themeConst';
export { familyOf, lineHeightOf, useTenantFont } from './fonts';
export { account, tenant, useTenant } from './tenant';
export { type Theme, useTheme } from './useTheme';
