import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '#/ui-kit/theme';

/** A raised box around the balances in a profile. */
export function ProfileBox({ children }: { children: ReactNode }) {
  const { Colors, Elevation } = useTheme();
  return <View style={[styles.box, Elevation.Level1, { backgroundColor: Colors.DefaultBackground }]}>{children}</View>;
}

const styles = StyleSheet.create({ box: { marginHorizontal: 16, padding: 12, borderRadius: 10 } });
