/** A browser tells of fingers by itself. */
export { View as GestureRoot } from 'react-native';
