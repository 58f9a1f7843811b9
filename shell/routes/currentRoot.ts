import { settings } from '#/config/settings';
import { chooseTenant } from '#/config/tenants';
import { buildThemeKey } from '#/config/theme-key';
import { rootFor } from '#/config/roots';

/** The root of this process. It stays the same when the theme of another tenant is loaded after the sign-in. */
export const currentRoot = rootFor(chooseTenant(buildThemeKey()).key, settings.navigationRoot);
