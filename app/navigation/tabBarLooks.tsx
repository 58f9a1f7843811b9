/*
 * Holds the shadow of a tab bar and the line that marks the open tab, which is positioned
 * absolutely and so takes no room in its parent.
 */
import { StyleSheet, View } from 'react-native';

export const barShadow = {
  zIndex: 5,
  borderTopWidth: 0,
  shadowColor: '#000000',
  shadowOffset: { width: 0, height: 3 },
  shadowOpacity: 0.18,
  shadowRadius: 4.59,
  elevation: 5,
} as const;

/** The short bar above the tab that is open. */
export function FocusMark({ color }: { color: string }) {
  return <View style={[styles.mark, { backgroundColor: color }]} />;
}

const styles = StyleSheet.create({
  mark: { position: 'absolute', top: 0, alignSelf: 'center', width: 50, height: 2 },
});
