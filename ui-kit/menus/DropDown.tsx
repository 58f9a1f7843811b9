import { type ReactNode, type RefObject, useLayoutEffect, useState } from 'react';
import { Modal, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Touchable } from '../base/Touchable';
import { t } from '../texts';
import { useTheme } from '../theme';

export interface DropDownProps {
  isOpen: boolean;
  /** What the list hangs under. */
  anchor: RefObject<View | null>;
  onClose: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const edge = 8;
const tallest = 300;
const narrowest = 240;

/** A list that opens over the screen at an anchor. A press beside it, Escape and the phone's back close it. */
export function DropDown({ isOpen, anchor, onClose, style, children }: DropDownProps) {
  const { Colors, Elevation, Space } = useTheme();
  const { width, height } = useWindowDimensions();
  const [place, setPlace] = useState<{ x: number; bottom: number; width: number } | null>(null);
  const [size, setSize] = useState<{ width: number; height: number } | null>(null);

  useLayoutEffect(() => {
    if (!isOpen) return;
    anchor.current?.measureInWindow((x, y, ownWidth, ownHeight) =>
      setPlace({ x, bottom: y + ownHeight, width: ownWidth }),
    );
    // Measured anew when the window changes its size.
  }, [anchor, isOpen, width, height]);

  const menuWidth = Math.min(width - 2 * edge, Math.max(place?.width ?? 0, narrowest));
  const drawn = size ?? { width: menuWidth, height: tallest };
  return (
    <Modal
      visible={isOpen}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      onRequestClose={onClose}
    >
      {place && (
        <View
          role="menu"
          onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
          style={[
            styles.list,
            Elevation.Level4,
            {
              backgroundColor: Colors.DefaultBackground,
              borderRadius: Space.Small,
              width: menuWidth,
              maxHeight: Math.min(tallest, height - 2 * edge),
              // Near an edge of the screen the list moves, so that all of it stays in reach.
              top: Math.max(edge, Math.min(place.bottom, height - drawn.height - edge)),
              left: Math.max(edge, Math.min(place.x, width - drawn.width - edge)),
              // Until its size is known it could jump.
              opacity: size ? 1 : 0,
            },
            style,
          ]}
        >
          {children}
        </View>
      )}
      {/* Comes after the list, so that the keyboard reaches the list first. */}
      <Touchable
        aria-label={t('dialog_close_lowercase')}
        activeOpacity={1}
        style={[StyleSheet.absoluteFill, styles.beside]}
        onPress={onClose}
      />
    </Modal>
  );
}

const styles = StyleSheet.create({
  list: { position: 'absolute', zIndex: 1, overflow: 'hidden' },
  beside: { cursor: 'auto' },
});
