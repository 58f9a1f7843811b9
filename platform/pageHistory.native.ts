import type { PageHistory } from './pageHistory';

/** Phones have a back button of their own. */
export const pageHistory: PageHistory | null = null;
