import type { Ref } from 'react';
import { Modal, type ModalProps, StyleSheet, View } from 'react-native';
import { widestScreen } from '#/platform/screen';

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

/** For what fills a window. In a browser the page itself is the column. */
export const { column } = StyleSheet.create({
  column: { flex: 1, width: '100%', maxWidth: widestScreen, alignSelf: 'center' },
});
