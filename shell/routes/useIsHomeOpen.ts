import { useActiveRouteName } from '#/ui-kit/useActiveRouteName';

// The component gallery shows what belongs to the home screen, too.
const homeRoutes = ['Index', 'Gallery'];

/** Tells whether no other screen is above the home screen, for layers outside of screens that belong to it. */
export const useIsHomeOpen = (): boolean => homeRoutes.includes(useActiveRouteName() ?? '');
