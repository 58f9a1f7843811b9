import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

export function SettingsLayout({ children }: { children: ReactNode }) {
  return <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>;
}

const styles = StyleSheet.create({ content: { gap: 10, padding: 16 } });
