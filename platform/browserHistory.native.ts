import type { BrowserHistory } from './browserHistory';

/** React Navigation handles the back button of phones. */
export const browserHistory: BrowserHistory | null = null;
