import { type ReactNode, type RefObject, useLayoutEffect, useState } from 'react';
import { Keyboard, StyleSheet, type ViewInstance } from 'react-native';
import { type Box, measureOnScreen, useScreenSize } from '#/platform/screen';
import { Layer, type LayerProps } from '../base/Layer';
import { Touchable } from '../base/Touchable';
import { t } from '../texts';
import { useBackPress } from '../useBackPress';
import { useMarginPress } from '../useMarginPress';

export interface AnchoredLayerProps extends Pick<LayerProps, 'title'> {
  isOpen: boolean;
  /** Called after a press beside the content, Escape or the back button. */
  onClose: () => void;
  anchor: RefObject<ViewInstance | null>;
  /** Renders the content, with an absolute position near the anchor. */
  render: (anchor: Box) => ReactNode;
}

/** A layer over the whole screen whose content is placed next to an anchor. */
export function AnchoredLayer({ title, isOpen, onClose, anchor, render }: AnchoredLayerProps) {
  const { width, height } = useScreenSize();
  const [box, setBox] = useState<Box | null>(null);
  useBackPress(isOpen, onClose);
  useMarginPress(isOpen, onClose);

  useLayoutEffect(() => {
    if (!isOpen) return undefined;
    const measure = () => measureOnScreen(anchor.current, setBox);
    measure();
    // A layer closes the keyboard, which moves the anchor. Measure after the screen has been laid out again.
    const listener = Keyboard.addListener('keyboardDidHide', () => requestAnimationFrame(measure));
    return () => listener.remove();
    // `width` and `height`: measure again when the window is resized.
  }, [anchor, isOpen, width, height]);

  return (
    <Layer title={title} visible={isOpen} animationType="fade" onRequestClose={onClose}>
      {box && render(box)}
      {/* After the content, so that the Tab key reaches that first. */}
      <Touchable
        aria-label={t('dialog_close_lowercase')}
        activeOpacity={1}
        style={[StyleSheet.absoluteFill, styles.backdrop]}
        onPress={onClose}
      />
    </Layer>
  );
}

const styles = StyleSheet.create({
  backdrop: { cursor: 'auto' },
});
