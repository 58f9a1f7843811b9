import type { BrowserHistory } from './browserHistory';

/** Phones have a back button of their own. */
export const browserHistory: BrowserHistory | null = null;
