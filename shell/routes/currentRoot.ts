import { settings } from '#/config/settings';
import { chooseTenant } from '#/config/tenants';
import { buildThemeKey } from '#/config/theme-key';
import { rootFor } from '#/config/roots';

/** The shell of this process. It stays, also when another tenant's colours are loaded after signing in. */
export const currentRoot = rootFor(chooseTenant(buildThemeKey()).key, settings.navigationRoot);
