import { tenant } from '#/ui-kit/theme';
import { rootStore } from '../rootStore';
import { currentRoot } from '../routes/currentRoot';
import { systemAction } from '../systemActions';
import type { Scrollable } from '../systemConst';
import { systemConst } from '../systemConst';

const startDelayMs = 3000;

export function requestTour(isActive: boolean): void {
  rootStore.set(systemAction.setActiveTour, isActive);
}

/** Home screens call this to start the guided tour if the user is to see it. */
export function setActiveTour(): void {
  if (!systemConst.showTour || !tenant.tour) return;
  setTimeout(() => {
    // Another user may have signed in since.
    if (systemConst.showTour) requestTour(true);
  }, startDelayMs);
}

/** Scrolls to the end of the home screen and explains the survey tile there. */
export function showTooltip(list: Scrollable | null, isFirstVisit: boolean): void {
  if (currentRoot !== 'T') return;
  list?.scrollToEnd({ animated: true });
  if (!isFirstVisit || tenant.tour !== 'surveys') return;
  systemConst.showTour = true;
  setActiveTour();
}
