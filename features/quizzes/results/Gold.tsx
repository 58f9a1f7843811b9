import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { Text } from '#/ui-kit/base';

/** Points that have been won. */
export function Gold({ children }: { children: string }) {
  return (
    <LinearGradient colors={['#FDC50454', '#F3B53F']} style={styles.badge}>
      <Text weight="700" style={styles.text}>
        {children}
      </Text>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  badge: { borderRadius: 12, paddingHorizontal: 10, paddingVertical: 3 },
  text: { color: '#713B12' },
});
