import { browserHistory } from './browserHistory';

/**
 * For what lies over a page: the phone's or the browser's back button closes it before anything else, the latest
 * first. Returns the function that ends this.
 */
export const onBackPress = (close: () => void): (() => void) => browserHistory?.cover(close) ?? (() => undefined);
