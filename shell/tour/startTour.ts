import { tenant } from '#/ui-kit/theme';
import { rootStore } from '../rootStore';
import { currentRoot } from '../routes/currentRoot';
import { systemAction } from '../systemActions';
import type { Scrollable } from '../systemConst';
import { systemConst } from '../systemConst';

const startDelayMs = 3000;

export function requestTour(isWanted: boolean): void {
  rootStore.set(systemAction.setActiveTour, isWanted);
}

/** Home pages ask for the guided tour; it comes when this person may still see it. */
export function setActiveTour(): void {
  if (!systemConst.showTour || !tenant.tour) return;
  setTimeout(() => {
    // Somebody else may have signed in meanwhile.
    if (systemConst.showTour) requestTour(true);
  }, startDelayMs);
}

/** Shows the end of the home page and points at the survey tile there. */
export function showTooltip(list: Scrollable | null, isFirstVisit: boolean): void {
  if (currentRoot !== 'T') return;
  list?.scrollToEnd({ animated: true });
  if (!isFirstVisit || tenant.tour !== 'surveys') return;
  systemConst.showTour = true;
  setActiveTour();
}
