/** Components that react to gestures must be inside one of these. */
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
