import { type ReactNode, type RefObject, useState } from 'react';
import { Modal, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Touchable } from '../base/Touchable';
import { useTheme } from '../theme';

export interface DropDownProps {
  isOpen: boolean;
  /** What the list hangs under. */
  anchor: RefObject<View | null>;
  onClose: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const openingPoints = 50;
const edge = 8;
const tallest = 300;

/** A list that opens over the screen at an anchor. A press beside it, Escape and the phone's back close it. */
export function DropDown({ isOpen, anchor, onClose, style, children }: DropDownProps) {
  const { Colors, Elevation, Space } = useTheme();
  const { width, height } = useWindowDimensions();
  const [place, setPlace] = useState<{ top: number; left: number } | null>(null);

  const measure = () =>
    anchor.current?.measureInWindow((x, y) => {
      // Near the lower edge the list moves up, so that all of it stays in reach.
      setPlace({ left: x, top: Math.max(edge, Math.min(y + openingPoints, height - tallest - edge)) });
    });
  const menuWidth = width - 36;

  return (
    <Modal visible={isOpen} transparent animationType="fade" onShow={measure} onRequestClose={onClose}>
      <Touchable
        accessibilityLabel="menu_close"
        activeOpacity={1}
        style={[StyleSheet.absoluteFill, styles.beside]}
        onPress={onClose}
      />
      {place && (
        <View
          role="menu"
          style={[
            styles.list,
            Elevation.Level4,
            {
              backgroundColor: Colors.DefaultBackground,
              borderRadius: Space.Small,
              width: menuWidth,
              top: place.top,
              left: Math.max(edge, Math.min(place.left, width - menuWidth - edge)),
            },
            style,
          ]}
        >
          {children}
        </View>
      )}
    </Modal>
  );
}

const styles = StyleSheet.create({
  list: { position: 'absolute', maxHeight: tallest, overflow: 'hidden' },
  beside: { cursor: 'auto' },
});
