import type { Feature } from '#/shell/Feature';
import { lazyScreens } from '#/shell/routes/lazyScreens';
import { DrawerCard } from './DrawerCard';

const screen = lazyScreens(() => import('./screens'));

export const people = {
  screens: {
    AccessUser: screen('AccessUser'),
    Profile: screen('Profile'),
    TabbedProfile: screen('TabbedProfile'),
    UserCompare: screen('UserCompare'),
    UserProfile: screen('UserProfile'),
  },
  drawerCard: DrawerCard,
  gallery: { People: async () => (await import('./peopleEntries')).peopleEntries },
} satisfies Feature;
