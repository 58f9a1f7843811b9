import { StyleSheet } from 'react-native';
import { maxScreenWidth } from '#/platform/screen';

/** For what fills a window. In a browser the page itself is the column. */
export const { column } = StyleSheet.create({
  column: { flex: 1, width: '100%', maxWidth: maxScreenWidth, alignSelf: 'center' },
});
