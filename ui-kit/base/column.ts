import { StyleSheet } from 'react-native';
import { maxScreenWidth } from '#/platform/screen';

/** For views that fill the window. In a wide one, the app is a column in the middle. */
export const { column } = StyleSheet.create({
  column: { flex: 1, width: '100%', maxWidth: maxScreenWidth, alignSelf: 'center' },
});
