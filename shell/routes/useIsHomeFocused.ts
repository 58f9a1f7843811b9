import { activeRouteName } from '#/ui-kit/navigation';
import { useActiveRouteName } from '#/ui-kit/useActiveRouteName';

// The component gallery shows what belongs to the home screen, too.
const homeRoutes: readonly (string | undefined)[] = ['Index', 'Gallery'];

/** Tells whether no other screen is above the home screen. */
export const isHomeFocused = (): boolean => homeRoutes.includes(activeRouteName());

/** The same for layers outside of screens that belong to the home screen. */
export const useIsHomeFocused = (): boolean => homeRoutes.includes(useActiveRouteName());
