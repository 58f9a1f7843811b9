/** Browsers need no root view for gestures. */
export { View as GestureRoot } from 'react-native';
