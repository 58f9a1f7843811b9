import { useViewedKind } from '#/shell/manager/viewedPartyFilters';
import type { TextKey } from '#/ui-kit/texts';

/** The title "My performance" doesn't fit another party's figures. */
export const useFigureTitle = (): TextKey => (useViewedKind() ? 'transaction_sales' : 'activity_performance');
