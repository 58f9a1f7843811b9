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
  /** By default, as wide as its content, up to 280. */
  width?: number;
  /** White instead of the tenant's dark color. */
  isWhite?: boolean;
  /** What screen readers say if `children` is not a text. */
  accessibilityText?: string;
  children: ReactNode;
}

const edge = 8;
const arrow = 12;

/** A bubble below its anchor, or above it near the bottom of the screen. */
export function Tooltip({ width, isWhite, accessibilityText, children, ...layer }: TooltipProps) {
  const { Colors, Elevation } = useTheme();
  const color = isWhite ? '#FFFFFF' : Colors.PrimaryDarkColor;
  const screen = useScreenSize();
  const insets = useWindowInsets();
  const isPlain = typeof children === 'string';
  const [size, setSize] = useState<{ width: number; height: number } | null>(null);

  const renderBubble = (anchor: Box) => {
    const bubble = size ?? { width: 0, height: 0 };
    const middle = anchor.x + anchor.width / 2;
    const anchorBottom = anchor.y + anchor.height;
    const left = Math.max(edge, Math.min(middle - bubble.width / 2, screen.width - bubble.width - edge));
    const isAbove = anchorBottom + arrow + bubble.height > screen.height - insets.bottom - edge;
    const top = isAbove ? anchor.y - bubble.height - arrow / 2 : anchorBottom + arrow / 2;
    const fill = { backgroundColor: color };
    return (
      <View
        pointerEvents="none"
        onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
        style={[
          styles.bubble,
          fill,
          isWhite && Elevation.Level2,
          // With `left`, browsers would wrap the text at the right edge of the screen.
          { top, transform: [{ translateX: left }] },
          // Hidden until it is measured, or it would jump.
          !size && styles.hidden,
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

/** Closes a tooltip after `shownMs`, if there is such a limit. Opening it again restarts the time. */
export function useTooltipTimer(shownMs?: number) {
  const [isOpen, setOpen] = useState(false);
  const timer = useTimer();
  const close = () => setOpen(false);
  const open = () => {
    setOpen(true);
    if (shownMs) timer.start(close, shownMs);
  };
  return { isOpen, open, close };
}

const styles = StyleSheet.create({
  bubble: { position: 'absolute', left: 0, zIndex: 1, borderRadius: 8, paddingHorizontal: 12, paddingVertical: 8 },
  hidden: { opacity: 0 },
  narrow: { maxWidth: 280 },
  arrow: { position: 'absolute', width: arrow, height: arrow, borderRadius: 2, transform: [{ rotate: '45deg' }] },
  above: { top: -arrow / 3 },
  below: { bottom: -arrow / 3 },
});
