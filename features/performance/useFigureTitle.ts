import { useChosen } from '#/shell/manager/ofPersons';
import type { TextKey } from '#/ui-kit/texts';

/** "My performance" is only one's own. */
export const useFigureTitle = (): TextKey => (useChosen() ? 'transaction_sales' : 'activity_performance');
