/** Everything that listens to gestures must lie in one of these; a dialog lies in a window of its own. */
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
