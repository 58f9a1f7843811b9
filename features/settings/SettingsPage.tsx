import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useTheme } from '#/ui-kit/theme';

/** The ground on which the lines of the settings stand. */
export function SettingsPage({ children }: { children: ReactNode }) {
  const { Colors } = useTheme();
  return (
    <ScrollView style={{ backgroundColor: Colors.DefaultPageBackground }} contentContainerStyle={styles.content}>
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ content: { gap: 10, padding: 16 } });
