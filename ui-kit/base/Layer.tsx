import { type Ref, useState } from 'react';
import { Modal, type ModalProps, Platform, View } from 'react-native';
import { returnFocus } from '#/platform/focus';
import { useTurn, WindowAround } from '../openLayer';
import { useIsInFront } from '../useIsInFront';
import { ToEdges } from '../widgets/AboveBar';
import { Spoken } from '../widgets/Spoken';
import { column } from './column';

export interface LayerProps extends Omit<ModalProps, 'accessibilityLabel'> {
  /** Nobody sees it, but screen readers say it when the window opens. */
  title: string | undefined;
  ref?: Ref<Modal>;
  /** Given by owners that ask `useTurn` themselves when their layer can be seen. */
  turn?: object;
}

/** How often it has opened. A browser stacks windows in the order in which they came, not in that of their opening. */
function useOpenings(isShown: boolean): number {
  const [{ count, wasShown }, set] = useState({ count: 0, wasShown: false });
  if (isShown !== wasShown) set({ count: isShown ? count + 1 : count, wasShown: isShown });
  return count;
}

/** A window over all of the application, and no wider. It waits while another page lies above the one that has opened it. */
export function Layer({ title, children, visible = true, turn, ...props }: LayerProps) {
  const [own] = useState(() => turn ?? {});
  const isInFront = useIsInFront();
  const isShown = useTurn(own, visible && isInFront);
  const openings = useOpenings(isShown);
  return (
    <Modal
      key={Platform.OS === 'web' ? openings : undefined}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      // What had opened it may lie on a page that has been left meanwhile.
      onDismiss={returnFocus}
      {...props}
      accessibilityLabel={title}
      visible={isShown}
      // A browser keeps the focus in a window that fades, and takes it back in the end from where somebody has gone on.
      animationType={Platform.OS === 'web' && !isShown ? 'none' : props.animationType}
    >
      {/* A phone's windows have no name. */}
      {Platform.OS !== 'web' && <Spoken>{title}</Spoken>}
      <WindowAround value={own}>
        <View style={column}>
          <ToEdges>{children}</ToEdges>
        </View>
      </WindowAround>
    </Modal>
  );
}
