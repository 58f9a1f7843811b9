import { type ReactNode, useState } from 'react';
import { Modal, View } from 'react-native';
import { restoreFocus } from '#/platform/focus';
import { useIsScreenFocused } from '../useIsScreenFocused';
import { WindowSafeArea } from '../widgets/SafeAreaBottom';
import { column } from './column';

export interface LayerProps {
  /** Nobody sees it, but screen readers say it when the layer opens. */
  title: string | undefined;
  visible?: boolean;
  /** Still visible, but fading out: phones leave touches to what lies below. */
  isClosing?: boolean;
  animationType?: 'none' | 'fade' | 'slide';
  /** For Escape. The back button is the owner's: see `useBackPress`. */
  onRequestClose: () => void;
  ref?: (layer: unknown) => void;
  children: ReactNode;
}

/** How often it has opened. A browser stacks windows in the order in which they came, not in that of their opening. */
function useOpenings(isShown: boolean): number {
  const [{ count, wasShown }, set] = useState({ count: 0, wasShown: false });
  if (isShown !== wasShown) set({ count: isShown ? count + 1 : count, wasShown: isShown });
  return count;
}

/** Lies over all of the application, and no wider. It waits while another page lies above the one that opened it. */
export function Layer({ title, visible = true, isClosing: _, animationType, ref, children, ...props }: LayerProps) {
  const isShown = useIsScreenFocused() && visible;
  const openings = useOpenings(isShown);
  return (
    <Modal
      {...props}
      key={openings}
      ref={ref}
      transparent
      accessibilityLabel={title}
      visible={isShown}
      // A browser keeps the focus in a window that fades, and takes it back in the end from where somebody has gone on.
      animationType={isShown ? animationType : 'none'}
      // What had opened it may lie on a page that has been left meanwhile.
      onDismiss={restoreFocus}
    >
      <View style={column}>
        <WindowSafeArea>{children}</WindowSafeArea>
      </View>
    </Modal>
  );
}
