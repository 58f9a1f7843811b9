import { browserHistory } from './browserHistory';

/**
 * Makes the back button of the phone or the browser call `close` instead of leaving the screen. Of several open layers,
 * the last one closes first. Returns the function that ends this.
 */
export const onBackPress = (close: () => void): (() => void) => browserHistory?.addLayer(close) ?? (() => undefined);
