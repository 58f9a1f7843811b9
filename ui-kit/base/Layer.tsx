import type { Ref } from 'react';
import { Modal, type ModalProps, View } from 'react-native';
import { column } from './column';

export interface LayerProps extends ModalProps {
  ref?: Ref<Modal>;
}

/** A window over all of the application, and no wider. */
export function Layer({ children, ...props }: LayerProps) {
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent {...props}>
      <View style={column}>{children}</View>
    </Modal>
  );
}
