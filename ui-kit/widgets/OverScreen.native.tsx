/** Lays its content over all of the screen, header and dialogs included. The back button is still the page's. */
export { AboveScreens as OverScreen } from '../base/LayerHost.native';
