import type { Feature } from '#/shell/Feature';
import { lazyPages } from '#/shell/routes/lazyPages';
import { DrawerCard } from './DrawerCard';

const page = lazyPages(() => import('./pages'));

export const people = {
  pages: {
    AccessUser: page('AccessUser'),
    Profile: page('Profile'),
    TabbedProfile: page('TabbedProfile'),
    UserCompare: page('UserCompare'),
    UserProfile: page('UserProfile'),
  },
  drawerCard: DrawerCard,
  gallery: { People: async () => (await import('./peopleEntries')).peopleEntries },
} satisfies Feature;
