export type TabName =
  | 'Missions'
  | 'BusinessGoals'
  | 'Index'
  | 'Market'
  | 'UserVote'
  | 'Forms'
  | 'Duels'
  | 'Feeds'
  | 'Kudos'
  | 'Profile';

const everybodyElse: readonly TabName[] = ['Missions', 'BusinessGoals', 'Index', 'Forms', 'Duels'];
const withFeeds: readonly TabName[] = ['Missions', 'BusinessGoals', 'Index', 'Forms', 'Feeds'];
const withMarket: readonly TabName[] = ['Missions', 'BusinessGoals', 'Index', 'Market', 'Feeds'];

/** The tabs of the tabbed shell by tenant id. */
const tabs: Partial<Record<number, readonly TabName[]>> = {
  370: ['Missions', 'Index', 'Market'],
  380: withMarket,
  390: ['BusinessGoals', 'Index', 'Profile'],
  470: ['Missions', 'Index', 'UserVote'],
  480: ['Missions', 'Index', 'Market'],
  520: withMarket,
  550: ['Missions', 'BusinessGoals', 'Index', 'Kudos', 'Profile'],
  600: withFeeds,
  610: withFeeds,
};

export function tabsOfTenant(tenantId: number | null): readonly TabName[] {
  return (tenantId !== null && tabs[tenantId]) || everybodyElse;
}
