import { type ReactNode, type RefObject, useLayoutEffect, useState } from 'react';
import { StyleSheet, type ViewInstance } from 'react-native';
import { type Box, measureOnScreen, useScreenSize } from '#/platform/screen';
import { Layer, type LayerProps } from '../base/Layer';
import { Touchable } from '../base/Touchable';
import { t } from '../texts';
import { useBackPress } from '../useBackPress';
import { useMarginPress } from '../useMarginPress';

export interface AnchoredLayerProps extends Pick<LayerProps, 'title'> {
  isOpen: boolean;
  /** A press beside what is drawn, Escape or the phone's back. */
  onClose: () => void;
  anchor: RefObject<ViewInstance | null>;
  /** Draws what opens, placed absolutely by where the anchor stands. */
  render: (anchor: Box) => ReactNode;
}

/** Lies over the whole screen and knows where its anchor stands. */
export function AnchoredLayer({ title, isOpen, onClose, anchor, render }: AnchoredLayerProps) {
  const { width, height } = useScreenSize();
  const [box, setBox] = useState<Box | null>(null);
  useBackPress(isOpen, onClose);
  useMarginPress(isOpen, onClose);

  useLayoutEffect(() => {
    if (isOpen) measureOnScreen(anchor.current, setBox);
    // Measured anew when the window changes its size.
  }, [anchor, isOpen, width, height]);

  return (
    <Layer title={title} visible={isOpen} animationType="fade" onRequestClose={onClose}>
      {box && render(box)}
      {/* Comes after what is drawn, so that the keyboard reaches that first. */}
      <Touchable
        aria-label={t('dialog_close_lowercase')}
        activeOpacity={1}
        style={[StyleSheet.absoluteFill, styles.beside]}
        onPress={onClose}
      />
    </Layer>
  );
}

const styles = StyleSheet.create({
  beside: { cursor: 'auto' },
});
