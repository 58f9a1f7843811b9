import type { TenantOptions } from '#/config/options';
import { currentRoot } from '#/shell/routes/currentRoot';

/** Whether the tabs, the home screen or the quizzes lead to duels. For other tenants, only links do. */
export function offersDuels({ tabs, homeTiles, hasDuelCards, hasTradeFairTabs }: TenantOptions): boolean {
  if (currentRoot === 'V') return !hasTradeFairTabs;
  const hasTab = tabs.some((tab) => tab === 'Duels');
  return hasDuelCards || (currentRoot === 'T' && (hasTab || homeTiles === 'campaigns'));
}
