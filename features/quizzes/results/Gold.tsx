import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

export const goldTextColor = '#713B12';

/** A golden badge for points. */
export function Gold({ children }: { children: ReactNode }) {
  return (
    <LinearGradient colors={['#FDC50454', '#F3B53F']} style={styles.badge}>
      {children}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({ badge: { borderRadius: 12, paddingHorizontal: 10, paddingVertical: 3 } });
