/** Everything that listens to gestures must lie in one of these. */
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
