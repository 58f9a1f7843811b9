/** Renders its children above everything, also headers and dialogs. The back button still works on the screen below. */
export { AboveScreens as OverScreen } from '../base/LayerHost.native';
