import { useViewedKind } from '#/shell/manager/viewedPartyFilters';
import type { TextKey } from '#/ui-kit/texts';

/** "My performance" is only one's own. */
export const useFigureTitle = (): TextKey => (useViewedKind() ? 'transaction_sales' : 'activity_performance');
