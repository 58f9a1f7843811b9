import { type ReactNode, type RefObject, useLayoutEffect, useState } from 'react';
import { Modal, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Text } from '../base/Text';
import { Touchable } from '../base/Touchable';
import { readableOn, useTheme } from '../theme';
import { useTimer } from '../useTimer';

export interface TipProps {
  isOpen: boolean;
  /** Called when somebody presses beside it. */
  onClose: () => void;
  /** What it points at, from below or, near the lower edge of the screen, from above. */
  anchor: RefObject<View | null>;
  /** As wide as its words, up to 280, unless told otherwise. */
  width?: number;
  /** Plain words, or whatever is to be drawn. */
  children: ReactNode;
}

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

const edge = 8;
const arrow = 12;

/** A few words in a bubble over the screen, pointing at what they are about. */
export function Tip({ isOpen, onClose, anchor, width, children }: TipProps) {
  const { Colors } = useTheme();
  const screen = useWindowDimensions();
  const [target, setTarget] = useState<Box | null>(null);
  const [size, setSize] = useState<{ width: number; height: number } | null>(null);

  useLayoutEffect(() => {
    if (!isOpen) return;
    anchor.current?.measureInWindow((x, y, ownWidth, height) => setTarget({ x, y, width: ownWidth, height }));
  }, [anchor, isOpen, screen.width, screen.height]);

  const drawBubble = ({ x, y, width: ownWidth, height }: Box) => {
    const bubble = size ?? { width: 0, height: 0 };
    const middle = x + ownWidth / 2;
    const left = Math.max(edge, Math.min(middle - bubble.width / 2, screen.width - bubble.width - edge));
    const isAbove = y + height + arrow + bubble.height > screen.height - edge;
    const top = isAbove ? y - bubble.height - arrow / 2 : y + height + arrow / 2;
    const fill = { backgroundColor: Colors.PrimaryDarkColor };
    return (
      <View
        role="alert"
        pointerEvents="none"
        onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
        // Until its size is known it would jump.
        style={[styles.bubble, fill, { left, top, opacity: size ? 1 : 0 }, width ? { width } : styles.narrow]}
      >
        <View style={[styles.arrow, fill, { left: middle - left - arrow / 2 }, isAbove ? styles.below : styles.above]} />
        {typeof children === 'string' ? (
          <Text size="SmallSize" color={readableOn(Colors.PrimaryDarkColor, Colors.PrimaryInvertedColor)}>
            {children}
          </Text>
        ) : (
          children
        )}
      </View>
    );
  };

  return (
    <Modal
      visible={isOpen}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      onRequestClose={onClose}
    >
      <Touchable role="none" activeOpacity={1} style={[StyleSheet.absoluteFill, styles.beside]} onPress={onClose} />
      {target && drawBubble(target)}
    </Modal>
  );
}

/** For a tip that goes by itself. Opened again, it stays for the full time once more. */
export function useTipTimer(shownMs: number) {
  const [isOpen, setOpen] = useState(false);
  const timer = useTimer();
  const close = () => setOpen(false);
  const open = () => {
    setOpen(true);
    timer.start(close, shownMs);
  };
  return { isOpen, open, close };
}

const styles = StyleSheet.create({
  bubble: { position: 'absolute', borderRadius: 8, paddingHorizontal: 12, paddingVertical: 8 },
  narrow: { maxWidth: 280 },
  arrow: { position: 'absolute', width: arrow, height: arrow, borderRadius: 2, transform: [{ rotate: '45deg' }] },
  above: { top: -arrow / 3 },
  below: { bottom: -arrow / 3 },
  beside: { cursor: 'auto' },
});
