import { useEffect } from 'react';
import { AccessibilityInfo, Platform, StyleSheet } from 'react-native';
import { Text } from '../base/Text';

/** Words that only screen readers say, as soon as they change: for what others see happen. */
export function Spoken({ children }: { children: string }) {
  useEffect(() => {
    // This system doesn't watch for changes by itself.
    if (Platform.OS === 'ios' && children) AccessibilityInfo.announceForAccessibility(children);
  }, [children]);
  return (
    <Text role="status" aria-live="polite" style={styles.unseen}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', color: 'transparent' },
});
