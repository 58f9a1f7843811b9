import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { createPortal } from 'react-dom';

/**
 * Lays its content over all of the page, header and dialogs included. Unlike a modal it leaves the focus alone:
 * whoever is typing a search goes on typing while the rows are fetched.
 */
export function OverScreen({ children }: { children: ReactNode }) {
  return createPortal(<View style={styles.window}>{children}</View>, document.body);
}

const styles = StyleSheet.create({
  // As high as the toolkit's modals, and after them in the page.
  window: { position: 'fixed' as 'absolute', inset: 0, zIndex: 9999 },
});
