import { type ReactNode, useState } from 'react';
import { Modal, View } from 'react-native';
import { restoreFocus } from '#/platform/focus';
import { useIsScreenFocused } from '../useIsScreenFocused';
import { WindowSafeArea } from '../widgets/SafeAreaBottom';
import { column } from './column';

export interface LayerProps {
  /** Announced by screen readers when the layer opens. It isn't visible. */
  title: string | undefined;
  visible?: boolean;
  /** True while the layer fades out. On phones, touches then reach what is below it. */
  isClosing?: boolean;
  animationType?: 'none' | 'fade' | 'slide';
  /** Called for the Escape key. For the back button, use `useBackPress`. */
  onRequestClose: () => void;
  ref?: (layer: unknown) => void;
  children: ReactNode;
}

/**
 * Counts how often the layer has opened. React Native Web stacks modals in the order of mounting, not of opening, so
 * each opening needs a new `key`.
 */
function useOpenCount(isShown: boolean): number {
  const [{ count, wasShown }, set] = useState({ count: 0, wasShown: false });
  if (isShown !== wasShown) set({ count: isShown ? count + 1 : count, wasShown: isShown });
  return count;
}

/** A full-screen overlay, as wide as the app. Hidden while its screen isn't focused. */
export function Layer({ title, visible = true, isClosing: _, animationType, ref, children, ...props }: LayerProps) {
  const isShown = useIsScreenFocused() && visible;
  const openCount = useOpenCount(isShown);
  return (
    <Modal
      {...props}
      key={openCount}
      ref={ref}
      transparent
      accessibilityLabel={title}
      visible={isShown}
      // React Native Web moves the focus when a modal has faded out, even if the user has gone on elsewhere.
      animationType={isShown ? animationType : 'none'}
      // React Native Web returns the focus to the control that opened the layer, even on a screen that is hidden now.
      onDismiss={restoreFocus}
    >
      <View style={column}>
        <WindowSafeArea>{children}</WindowSafeArea>
      </View>
    </Modal>
  );
}
