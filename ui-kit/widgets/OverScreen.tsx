import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { createPortal } from 'react-dom';

/**
 * Renders its children above everything, also headers and dialogs. Unlike a modal, it doesn't take the focus: users can
 * go on typing a search while the results are loading.
 */
export function OverScreen({ children }: { children: ReactNode }) {
  return createPortal(<View style={styles.window}>{children}</View>, document.body);
}

const styles = StyleSheet.create({
  // The same as React Native Web's modals, which come earlier in the document.
  window: { position: 'fixed' as 'absolute', inset: 0, zIndex: 9999 },
});
