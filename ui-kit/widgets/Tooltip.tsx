import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Box, useScreenSize } from '#/platform/screen';
import { Text } from '../base/Text';
import { t } from '../texts';
import { readableOn, useTheme } from '../theme';
import { useTimer } from '../useTimer';
import { useWindowInsets } from './SafeAreaBottom';
import { AnchoredLayer, type AnchoredLayerProps } from './AnchoredLayer';

export interface TooltipProps extends Omit<AnchoredLayerProps, 'render' | 'title'> {
  /** As wide as its words, up to 280, unless told otherwise. */
  width?: number;
  /** In place of the firm's dark colour. */
  isWhite?: boolean;
  /** The same in words, for those who hear it. Plain words say themselves. */
  accessibilityText?: string;
  /** Plain words, or whatever is to be drawn. */
  children: ReactNode;
}

const edge = 8;
const arrow = 12;

/** A few words in a bubble over the screen, under what they are about or, near the lower edge, above it. */
export function Tooltip({ width, isWhite, accessibilityText, children, ...layer }: TooltipProps) {
  const { Colors, Elevation } = useTheme();
  const color = isWhite ? '#FFFFFF' : Colors.PrimaryDarkColor;
  const screen = useScreenSize();
  const bars = useWindowInsets();
  const isPlain = typeof children === 'string';
  const [size, setSize] = useState<{ width: number; height: number } | null>(null);

  const renderBubble = (anchor: Box) => {
    const bubble = size ?? { width: 0, height: 0 };
    const middle = anchor.x + anchor.width / 2;
    const under = anchor.y + anchor.height;
    const left = Math.max(edge, Math.min(middle - bubble.width / 2, screen.width - bubble.width - edge));
    const isAbove = under + arrow + bubble.height > screen.height - bars.bottom - edge;
    const top = isAbove ? anchor.y - bubble.height - arrow / 2 : under + arrow / 2;
    const fill = { backgroundColor: color };
    return (
      <View
        pointerEvents="none"
        onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
        style={[
          styles.bubble,
          fill,
          isWhite && Elevation.Level2,
          // Moved there: a browser would break the words where the room beside them ends.
          { top, transform: [{ translateX: left }] },
          // Until its size is known it would jump.
          !size && styles.unseen,
          width ? { width } : styles.narrow,
        ]}
      >
        <View
          style={[styles.arrow, fill, { left: middle - left - arrow / 2 }, isAbove ? styles.below : styles.above]}
        />
        {isPlain ? (
          <Text size="SmallSize" color={readableOn(color, Colors.PrimaryInvertedColor)}>
            {children}
          </Text>
        ) : (
          children
        )}
      </View>
    );
  };
  return (
    <AnchoredLayer
      {...layer}
      title={isPlain ? children : (accessibilityText ?? t('dialog_info'))}
      render={renderBubble}
    />
  );
}

/** For a tip that goes by itself. Opened again, it stays for the full time once more. */
export function useTooltipTimer(shownMs: number) {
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
  bubble: { position: 'absolute', left: 0, zIndex: 1, borderRadius: 8, paddingHorizontal: 12, paddingVertical: 8 },
  unseen: { opacity: 0 },
  narrow: { maxWidth: 280 },
  arrow: { position: 'absolute', width: arrow, height: arrow, borderRadius: 2, transform: [{ rotate: '45deg' }] },
  above: { top: -arrow / 3 },
  below: { bottom: -arrow / 3 },
});
