import type { ReactNode } from 'react';
import { Modal } from 'react-native';

/** Lays its content over all of the screen, header and dialogs included. */
export function OverScreen({ children }: { children: ReactNode }) {
  return (
    <Modal visible transparent statusBarTranslucent navigationBarTranslucent animationType="none">
      {children}
    </Modal>
  );
}
